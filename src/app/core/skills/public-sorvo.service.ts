import { Injectable, inject } from '@angular/core';
import { combineLatest, firstValueFrom } from 'rxjs';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { HomeFacade } from '../home/home.facade';
import { VELINO_AVAILABLE } from './home-skills';

/** The way to the subscription, for everything that advertises it. */
@Injectable({ providedIn: 'root' })
export class PublicSorvoService {
  private readonly stackRouter = inject(StackRouter);
  private readonly goTo = inject(GoToNavigator);
  private readonly paths = inject(NavigationHelper);
  private readonly webView = inject(WebViewService);
  private readonly compatibility = inject(CompatibilityService);
  private readonly velinoAvailable = inject(VELINO_AVAILABLE);
  private readonly homeFacade = inject(HomeFacade);

  async gotoHome(): Promise<void> {
    if (!this.stackRouter.active()) await this.goTo.home({ replaceUrl: true });
    else if (this.stackRouter.canPop()) await this.stackRouter.popAll();
  }

  /** Opens the subscription's page, or its paywall where there is no page. Older hosts show a screen of their own. */
  async gotoAssistRoute(replace = false, animate = true, goBackOnClose = false): Promise<void> {
    if (this.webView.isWebView && !this.compatibility.supportsSorvoMigratedPaywall()) {
      if (replace) void this.gotoHome();
      this.webView.closeAndNavigate('SORVO_UPSELLING');
      return;
    }
    const [isVelino, hasHeatPumpAndNoRooms] = await firstValueFrom(
      combineLatest([this.velinoAvailable, this.homeFacade.hasHeatPumpAndNoRooms$]),
    );
    const sorvoPath = hasHeatPumpAndNoRooms ? this.paths.sorvoPaywallPath() : this.paths.sorvoPath();
    const commands = [isVelino ? this.paths.velinoPath() : sorvoPath];
    const queryParams = { ...(animate && { animate }), ...(goBackOnClose && { goBackOnClose }) };
    if (!replace) await this.stackRouter.pushRouteIfActive(commands, { queryParams });
    else if (this.stackRouter.active()) await this.stackRouter.replaceRoute(commands, { queryParams });
    // Without stacks it is the browser's history that must forget the page that is left.
    else await this.stackRouter.replaceRouteIfActive(commands, { queryParams, replaceUrl: true });
  }

  async pushVelinoSettingsRoute(): Promise<void> {
    await this.stackRouter.pushOrReplaceAllLargeScreenResponsiveIfActive([this.paths.velinoSettingsPath()]);
  }
}
