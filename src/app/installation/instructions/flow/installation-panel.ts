import { Directive, effect, inject } from '@angular/core';
import { PanelLifecycleBase } from '../../../ui-kit/panel/panel-lifecycle-base';
import { InstallationData, InstallationFlowService } from './installation-flow.service';

/** What the panel of the states and that of the player share. Every way of closing them leaves the whole flow. */
@Directive()
export abstract class InstallationPanel extends PanelLifecycleBase {
  override readonly animateOnOpen = 'never';
  protected readonly flow = inject(InstallationFlowService);

  constructor() {
    super();
    effect(() => this.busy.set(this.flow.isSubmitting()));
  }

  override ngAfterViewInit(): void {
    // Not in the constructor: without a device the flow is left, which must wait for the end of the navigation.
    this.subscriptions['data'] = this.route.data.subscribe((data) => this.flow.adopt(data as InstallationData));
    if (this.flow.device()) this.openOnce();
  }

  override onPanelCollapseRequest(): void {
    this.flow.closeFlow();
  }
}
