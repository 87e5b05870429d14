import { AfterViewInit, Component, TemplateRef, effect, inject, viewChild } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { injectLeave } from '../../host/navigation/leave';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { isInSettings } from './paywall-panel-base';
import { AssistPaywallFacade } from './store/assist-paywall.facade';

@Component({
  selector: 'app-zv-paywall-panel-lifecycle',
  imports: [RouterOutlet],
  template: '<ng-template #overlayTemplate><router-outlet /></ng-template>',
})
export class PaywallPanelLifecycleComponent extends PanelLifecycleBase implements AfterViewInit {
  private readonly overlayTemplate = viewChild.required<TemplateRef<unknown>>('overlayTemplate');
  private readonly leave = injectLeave();

  constructor() {
    super();
    const { isBusy } = inject(AssistPaywallFacade);
    effect(() => this.busy.set(isBusy()));
  }

  ngAfterViewInit(): void {
    this.openOnce(this.overlayTemplate(), 'query');
  }

  /** Over a settings page the paywall gives way to that page, not to the home screen. */
  override onPanelCollapseRequest(): void {
    if (isInSettings(this.router)) this.leave();
    else super.onPanelCollapseRequest();
  }
}
