/*
 * Shows the benefits of the subscription inside a panel, with a variant for homes that have a heat
 * pump and no rooms, and puts the overlay below them for homes without a subscription. While a
 * purchase or a restore waits, isBusy disables the close button and shows the header as loading.
 * The way out depends on where the paywall was opened, which navigateBackOrClose works out from
 * the router and the stack router.
 */
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { assistBrand } from '../../core/skills/assist-brand';
import { WebViewService } from '../../host/bridge/web-view.service';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { PanelBodyComponent } from '../../ui-kit/panel/panel-body.component';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { PanelComponent } from '../../ui-kit/panel/panel.component';
import { ZvUpsellingComponent, ZvUpsellingHpOnlyComponent } from '../upselling/benefits';
import { PaywallOverlayComponent } from './paywall-overlay.component';
import { AssistPaywallPanelBase, isInSettings } from './paywall-panel-base';

/** The paywall of both brands. */
@Component({
  selector: 'app-forced-trial-paywall-panel',
  imports: [
    PanelBodyComponent,
    PanelComponent,
    PanelHeaderComponent,
    PaywallOverlayComponent,
    ZvUpsellingComponent,
    ZvUpsellingHpOnlyComponent,
  ],
  template: `
    <kivo-panel secondary>
      <app-panel-header
        leftButton="CLOSE"
        [titleText]="brand()?.name ?? ''"
        [isLeftButtonDisabled]="isBusy()"
        [isLoading]="isBusy()"
        (leftBtnClick)="close()"
      />
      <div class="column">
        <kivo-panel-body tabindex="0">
          @if (homeHasHeatPumpAndNoRooms()) {
            <app-zv-upselling-hp-only />
          } @else {
            <app-zv-upselling />
          }
        </kivo-panel-body>
        @if (isSubscribed() === false) {
          <app-zv-paywall-overlay />
        }
      </div>
    </kivo-panel>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
    /* Where the plans leave too little room for the benefits, the two scroll together. */
    .column {
      display: flex;
      flex: 1 1 0;
      flex-direction: column;
      overflow: hidden auto;
      container-type: inline-size;
    }
    .column > kivo-panel-body {
      min-height: 7rem;
      padding-top: 0;
      outline-offset: -2px;
      overscroll-behavior: auto;
    }
    @container (max-width: 14rem) {
      .column > kivo-panel-body {
        flex: 1 0 auto;
      }
    }
  `,
})
export class PaywallPanelComponent extends AssistPaywallPanelBase {
  protected readonly CLASS_NAME = 'ZvPaywallPanelComponent';
  protected readonly ANALYTICS_CATEGORY = 'zvPaywall';
  protected readonly brand = assistBrand();

  private readonly router = inject(Router);
  private readonly stackRouter = inject(StackRouter);
  private readonly goTo = inject(GoToNavigator);
  private readonly webView = inject(WebViewService);

  /**
   * Checks three cases in this order. Outside the settings the web view's panel closes, whatever
   * the stack router says. In the settings without an active stack router, the settings overview
   * opens. With an active one, the stack is emptied and the brand's settings page is put on it.
   */
  protected async navigateBackOrClose(): Promise<unknown> {
    if (!isInSettings(this.router)) return this.webView.closePanel();
    if (!this.stackRouter.active()) return this.goTo.settingsOverview();
    // Read before the await, so that a change of brand while the stack empties does not alter the
    // target.
    const settingsPath = this.brand()?.settingsPath;
    // Awaited, so that the settings page is pushed after the old pages have gone.
    await this.stackRouter.popAll();
    return this.stackRouter.pushOrReplaceAllLargeScreenResponsiveIfActive([settingsPath]);
  }
}
