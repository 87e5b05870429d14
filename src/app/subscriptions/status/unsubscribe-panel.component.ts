/*
 * Leads the user out of a subscription. The body lists what ends, and the footer reports whether
 * the user wants to keep or to unsubscribe. Keeping leaves the page, while unsubscribing opens the
 * store and marks in the shared paywall helper that the skills need a reload on return.
 */
import { Component, inject } from '@angular/core';
import { assistBrand } from '../../core/skills/assist-brand';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { injectLeave } from '../../host/navigation/leave';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { AppRequiredDialogComponent } from '../../ui-kit/dialog/app-required-dialog.component';
import { DialogService } from '../../ui-kit/dialog/dialog.service';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { NativeDeviceSubscriptionSettingService } from './native-device-subscription-setting.service';
import { SorvoPaywallHelperService } from './sorvo-paywall-helper.service';
import { UnsubscribeBodyComponent, UnsubscribeFooterComponent } from './unsubscribe-parts';

/** Says what ends with the subscription, and hands over to the phone's store. */
@Component({
  selector: 'app-zv-unsubscribe-panel',
  imports: [SettingsPageComponent, UnsubscribeBodyComponent, UnsubscribeFooterComponent],
  providers: [NativeDeviceSubscriptionSettingService],
  template: `
    <app-settings-page
      i18n-titleText
      titleText="Unsubscribe from {{ brand()?.name }}"
      [skeleton]="!brand()"
      (backClick)="back()"
    >
      <app-zv-unsubscribe-body />
      <app-assist-unsubscribe-footer
        footer
        [type]="brand()?.type ?? 'sorvo'"
        (triggerKeep)="handleKeepZv()"
        (triggerUnsubscribe)="handleUnsubscribeZv()"
      />
    </app-settings-page>
  `,
})
export class UnsubscribePanelComponent {
  private readonly stackRouter = inject(StackRouter);
  private readonly goTo = inject(GoToNavigator);
  private readonly dialogs = inject(DialogService);
  private readonly storePage = inject(NativeDeviceSubscriptionSettingService);
  private readonly paywallHelper = inject(SorvoPaywallHelperService);
  /**
   * Stops a second tap while navigation is still awaited, which could otherwise pop another page
   * or open the store twice.
   */
  private isHandingOver = false;

  protected readonly brand = assistBrand();
  protected readonly handleKeepZv = injectLeave();
  private readonly analytics = analyticsScope(() => this.brand()?.unsubscribeCategory);

  constructor() {
    this.analytics.shown();
  }

  /**
   * Leaves like the keep button but reports its own click. The footer reports the clicks on its
   * buttons itself.
   */
  protected back(): void {
    this.analytics.clicked('back');
    this.handleKeepZv();
  }

  protected async handleUnsubscribeZv(): Promise<void> {
    if (this.isHandingOver) return;
    this.isHandingOver = true;
    // On an active stack this page goes first and the store opens afterwards, so the result no
    // longer matters. Without one the store comes first, and the user moves on to the overview
    // only if it opened. After a failure the page stays where it is, with the dialog.
    if (this.stackRouter.active()) {
      await this.stackRouter.popRoute();
      this.openStore();
    } else if (this.openStore()) await this.goTo.settingsOverview();
    this.isHandingOver = false;
  }

  private openStore(): boolean {
    try {
      this.storePage.open();
    } catch {
      this.dialogs.open(AppRequiredDialogComponent);
      return false;
    }
    // Reached only when the store has opened. After a failure the flag keeps its value, so no
    // reload is prepared for a visit that never took place.
    this.paywallHelper.triggerZvRefreshAfterPaywallClosed(true);
    return true;
  }
}
