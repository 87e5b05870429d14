import { Component, effect, inject, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationExtras, RouterOutlet } from '@angular/router';
import { HomeFacade } from '../../core/home/home.facade';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';

/** Opens the panel in which the heat pump's controls and its schedules are shown. */
@Component({
  selector: 'app-heat-pump-panel-lifecycle',
  imports: [RouterOutlet],
  template: '<ng-template><router-outlet (activate)="page = $event" /></ng-template>',
})
export class HeatPumpPanelLifecycleComponent extends PanelLifecycleBase {
  protected page?: { askAboutChanges?(): boolean };

  constructor() {
    super();
    const home = toSignal(inject(HomeFacade).home$);
    // Closes the panel when the heat pump is uninstalled meanwhile.
    effect(() => home()?.isHeatPumpInstalled === false && untracked(() => super.onPanelCollapseRequest()));
  }

  /** Escape and a click beside the panel do not take an edited time block along unasked. */
  override onPanelCollapseRequest(extras?: NavigationExtras): void {
    if (!this.page?.askAboutChanges?.()) super.onPanelCollapseRequest(extras);
  }
}
