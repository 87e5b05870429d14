/*
 * Decides between Valtry and the savings report, and then how to open the result. Availability
 * comes from the home and from access to energy readings. Both destinations pass through one
 * private method, which chooses between a panel here and a screen of the phone app.
 */
import { Injectable, inject } from '@angular/core';
import { filter, firstValueFrom } from 'rxjs';
import { HomeFacade } from '../core/home/home.facade';
import { PublicTariffAPI } from '../core/tariffs/public-tariff-api.service';
import { CompatibilityService } from '../host/bridge/compatibility.service';
import { WebViewService } from '../host/bridge/web-view.service';
import { NavigationHelper } from '../host/navigation/navigation-helper';
import { opensPanel } from '../host/navigation/opens-panel';

/** The one way into Valtry and its savings report. Old phone apps show both on screens of their own. */
@Injectable({ providedIn: 'root' })
export class ValtryNavigationService {
  private readonly homeFacade = inject(HomeFacade);
  private readonly tariffs = inject(PublicTariffAPI);
  private readonly compatibility = inject(CompatibilityService);
  private readonly webView = inject(WebViewService);
  private readonly openPanel = opensPanel((path: string) => path);
  private readonly paths = inject(NavigationHelper);

  /**
   * Waits for a loaded home and for the first answer about readings, so a call made early gives no
   * premature no. The second is awaited even if the home is already eligible.
   */
  async valtryAvailable(): Promise<boolean> {
    const home = await firstValueFrom(this.homeFacade.home$.pipe(filter(Boolean)));
    const hasEnergyReadings = await firstValueFrom(this.tariffs.canAccessEnergyReadings$);
    return home.isValtryEligible || hasEnergyReadings;
  }

  async pushValtryOrEnergySavingsRoute(): Promise<void> {
    if (await this.valtryAvailable()) this.pushValtryRoute();
    else this.pushEnergySavingsRoute();
  }

  pushValtryRoute(): void {
    this.open(this.paths.valtryMainPath(), 'VALTRY');
  }

  pushEnergySavingsRoute(): void {
    this.open(this.paths.energySavingsReportPath(), 'ENERGY_SAVINGS');
  }

  /**
   * Takes both forms of the target, as the web router needs a path and the phone app a screen
   * name.
   */
  private open(path: string, screen: 'VALTRY' | 'ENERGY_SAVINGS'): void {
    // The web view check comes first, so a plain browser opens the panel whatever the
    // compatibility service says.
    if (this.webView.isWebView && !this.compatibility.supportsValtryAsWebView()) this.webView.closeAndNavigate(screen);
    else this.openPanel(path);
  }
}
