/*
 * Shows a banner while the loaded state has a tariff of type UNKNOWN, and leads to the settings on
 * a click. The subscription to the state and the sync service both start when the component is
 * created, whether or not the banner is drawn.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IS_WEBVIEW } from '../../../base/is-webview';
import { EquiraHpService } from '../../../core/equira/equira-hp.service';
import { GoToNavigator } from '../../../host/navigation/go-to-navigator';
import { NavigationHelper } from '../../../host/navigation/navigation-helper';
import { StackRouter } from '../../../host/navigation/stack-router.service';
import { BannerDescriptionComponent, BannerHeaderComponent } from '../../../ui-kit/notices/banner-slots';
import { BannerComponent } from '../../../ui-kit/notices/banner.component';
import { EquiraSyncService } from '../equira-sync.service';

/** Asks for the tariff, without which Equira can do nothing. On the home screen it is what loads the Equira state. */
@Component({
  selector: 'app-electricity-tariff-banner',
  imports: [BannerComponent, BannerDescriptionComponent, BannerHeaderComponent],
  template: `
    @if (state()?.tariff?.type === 'UNKNOWN') {
      <app-banner [showCloseButton]="false" (clicked)="openTariff()">
        <app-banner-header>
          <img
            banner-icon
            width="32"
            height="32"
            src="assets/images/equira-hp/equira-icon.svg"
            i18n-alt
            alt="Equira for Heat Pump"
          />
          <ng-container i18n>Almost there!</ng-container>
        </app-banner-header>
        <app-banner-description i18n>
          Finish setting up Equira by adding details of your electricity tariff.
        </app-banner-description>
      </app-banner>
    }
  `,
  styles: 'app-banner { margin-bottom: var(--kvd-gap-tiles); }',
})
export class ElectricityTariffBannerComponent {
  private readonly isWebView = inject(IS_WEBVIEW);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly goTo = inject(GoToNavigator);
  /**
   * Undefined before the first value, which keeps the banner hidden.
   */
  protected readonly state = toSignal(inject(EquiraHpService).state$);

  constructor() {
    // Injected for its effect alone: its constructor registers the reload handler and listens for
    // changes. It is provided in root, so injecting it again elsewhere gives the same instance and
    // registers nothing twice.
    inject(EquiraSyncService);
  }

  protected openTariff(): void {
    // A web view pushes the tariff page itself, while elsewhere the click opens the Equira
    // settings. There, `true` fills the argument for which the menu row passes whether the home
    // has the skill.
    if (this.isWebView) void this.stackRouter.pushRouteIfActive([this.paths.electricityTariffHomeSettingsPath()]);
    else void this.goTo.equiraHpSettings(true);
  }
}
