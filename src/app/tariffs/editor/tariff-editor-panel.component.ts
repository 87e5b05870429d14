import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';

/** Opens the tariff editor over the home screen, whose banner asks for the tariff. */
@Component({
  selector: 'app-tariff-editor-panel',
  imports: [RouterOutlet],
  template: '<ng-template><router-outlet /></ng-template>',
})
export class TariffEditorPanelComponent extends PanelLifecycleBase {
  override readonly animateOnOpen = 'never';
  override panelClasses = ['wide-panel'];
}
