import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { PanelLifecycleBase } from '../../../ui-kit/panel/panel-lifecycle-base';

/** Shows the settings over the home screen. They take the place of the overview, so the panel does not grow. */
@Component({
  selector: 'app-equira-settings-panel',
  imports: [RouterOutlet],
  template: '<ng-template><router-outlet /></ng-template>',
})
export class EquiraSettingsPanelComponent extends PanelLifecycleBase {
  override readonly animateOnOpen = 'never';
  override panelClasses = ['wide-panel'];
}
