import { Component } from '@angular/core';
import { NavigationExtras, RouterOutlet } from '@angular/router';
import { PanelLifecycleBase } from '../../../ui-kit/panel/panel-lifecycle-base';

/** Shows the settings over the home screen. They take the place of the overview, so the panel does not grow. */
@Component({
  selector: 'app-equira-settings-panel',
  imports: [RouterOutlet],
  template: '<ng-template><router-outlet (activate)="page = $event" /></ng-template>',
})
export class EquiraSettingsPanelComponent extends PanelLifecycleBase {
  override readonly animateOnOpen = 'never';
  protected page?: { canDeactivate?(): boolean };
  override panelClasses = ['wide-panel'];

  /** Escape and a click beside the panel do not take unsaved input along unasked. */
  override onPanelCollapseRequest(extras?: NavigationExtras): void {
    if (this.page?.canDeactivate?.() ?? true) super.onPanelCollapseRequest(extras);
  }
}
