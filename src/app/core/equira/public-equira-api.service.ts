import { Injectable, inject } from '@angular/core';
import { NavigationExtras } from '@angular/router';
import { filter, firstValueFrom, map } from 'rxjs';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { HomeFacade } from '../home/home.facade';
import { hasEquiraHpSkill, isEquiraHpCountry } from './equira';

export type EquiraOrigin = 'equira-hp-widget' | 'equira-hp-free-trial-popup' | 'valtry-teaser';

/** Whether Equira is offered to the home, and the way to it. */
@Injectable({ providedIn: 'root' })
export class PublicEquiraApi {
  private readonly webView = inject(WebViewService);
  private readonly compatibility = inject(CompatibilityService);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly home$ = inject(HomeFacade).home$.pipe(filter((home) => !!home));

  /** Silent for a home without a heat pump. */
  readonly isEquiraHpWidgetAvailable$ = this.home$.pipe(
    filter((home) => home.isHeatPumpInstalled),
    map(
      (home) =>
        (!this.webView.isWebView || this.compatibility.supportsNavigationToEquiraHeatPumpSettings()) &&
        (hasEquiraHpSkill(home) || isEquiraHpCountry(home.address?.country)),
    ),
  );

  readonly isEquiraHpAvailableInSettings$ = this.home$.pipe(
    map((home) => home.isHeatPumpInstalled && isEquiraHpCountry(home.address?.country)),
  );

  async pushEquiraHpOverviewRouteOrGoToUpselling(origin: EquiraOrigin, extras?: NavigationExtras): Promise<void> {
    if (!hasEquiraHpSkill(await firstValueFrom(this.home$))) this.navigateToUpsellingScreen(origin);
    else await this.stackRouter.pushRouteIfActive([this.paths.equiraMainPath()], extras);
  }

  navigateToUpsellingScreen(origin: EquiraOrigin): void {
    if (this.webView.isWebView) this.webView.closeAndNavigate('EQUIRA_HP_UPSELLING', { origin });
    else void this.stackRouter.setSettingsStackAndNavigate(this.paths.equiraSettingsStack());
  }
}
