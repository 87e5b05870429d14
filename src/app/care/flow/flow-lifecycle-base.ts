import { Directive, OnDestroy, inject } from '@angular/core';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { IncidentDetectionSelfFixService } from './incident-detection-self-fix.service';

/** The panel of either flow. While a response is being sent, Escape and the backdrop do not close it. */
@Directive()
export abstract class FlowLifecycleBase extends PanelLifecycleBase implements OnDestroy {
  override readonly animateOnOpen = 'never';
  private readonly flow = inject(IncidentDetectionSelfFixService);
  protected abstract readonly navigator: { preventBackNavigation: boolean };

  constructor() {
    super();
    this.subscriptions['busy'] = this.flow.isSubmittingResponse$.subscribe((isBusy) => this.busy.set(isBusy));
  }

  override onPanelCollapseRequest(): void {
    this.flow.closeFlowAndGoBack();
  }

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    this.navigator.preventBackNavigation = false;
  }
}
