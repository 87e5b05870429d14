/*
 * Hosts the router outlet that the paywall's pages open in, and links the panel's base class to
 * the state of the purchase. The busy flag flows from the facade's store into the base class, and
 * a request to collapse leads to a different place over a settings page than elsewhere.
 */
import { Component, effect, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { injectLeave } from '../../host/navigation/leave';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { isInSettings } from './paywall-panel-base';
import { AssistPaywallFacade } from './store/assist-paywall.facade';

@Component({
  selector: 'app-zv-paywall-panel-lifecycle',
  imports: [RouterOutlet],
  template: '<ng-template><router-outlet /></ng-template>',
})
export class PaywallPanelLifecycleComponent extends PanelLifecycleBase {
  private readonly leave = injectLeave();

  constructor() {
    super();
    const { isBusy } = inject(AssistPaywallFacade);
    // The effect needs the injection context of the constructor. It runs again whenever isBusy
    // changes.
    effect(() => this.busy.set(isBusy()));
  }

  /** Over a settings page the paywall gives way to that page, not to the home screen. */
  override onPanelCollapseRequest(): void {
    if (isInSettings(this.router)) this.leave();
    else super.onPanelCollapseRequest();
  }
}
