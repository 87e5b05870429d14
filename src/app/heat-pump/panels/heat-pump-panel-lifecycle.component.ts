import { Component } from '@angular/core';
import { NavigationExtras, RouterOutlet } from '@angular/router';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';

/** Opens the panel in which the heat pump's controls and its schedules are shown. */
@Component({
  selector: 'app-heat-pump-panel-lifecycle',
  imports: [RouterOutlet],
  template: '<ng-template><router-outlet (activate)="page = $event" /></ng-template>',
})
export class HeatPumpPanelLifecycleComponent extends PanelLifecycleBase {
  protected page?: { askAboutChanges?(): boolean };

  /** Escape and a click beside the panel do not take an edited time block along unasked. */
  override onPanelCollapseRequest(extras?: NavigationExtras): void {
    if (!this.page?.askAboutChanges?.()) super.onPanelCollapseRequest(extras);
  }
}
