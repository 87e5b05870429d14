import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, GuardResult, Router, RouterStateSnapshot } from '@angular/router';
import { take } from 'rxjs';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { leafOf } from '../../base/paths';
import { persistedStorage } from '../../base/persisted-storage';
import { isWebViewPath } from '../../base/start-mode';
import { PersistedStorageService } from '../../core/stored-items/persisted-storage.service';
import { MetaDataService } from '../../host/bridge/meta-data.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { ColorThemeService } from '../../ui-kit/theme/color-theme.service';
import { MobileMessageListenerService } from './mobile-message-listener.service';
import { NativeUiComponentStateService } from './native-ui-component-state.service';
import { WebViewSyncService } from './web-view-sync.service';

/** Starts what a page inside the phone app needs, with its first navigation. */
@Injectable({ providedIn: 'root' })
export class WebViewActivation {
  private readonly router = inject(Router);
  private readonly webView = inject(WebViewService);
  private readonly reporting = inject(KibanaReportingService);
  private readonly sync = inject(WebViewSyncService);
  private readonly messages = inject(MobileMessageListenerService);
  private readonly uiState = inject(NativeUiComponentStateService);
  private readonly metaData = inject(MetaDataService);
  private readonly storage = inject(PersistedStorageService);
  private readonly colorTheme = inject(ColorThemeService);
  private hasActivated = false;

  canActivate(route: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): GuardResult {
    const { data, queryParams } = leafOf(route);
    const redirectTo = data['redirectTo'] as string | undefined;
    if (redirectTo) {
      this.webView.checkHomeWebViewCase(redirectTo);
      if (redirectTo === '/web-view/settings/add-device/device-scan')
        this.reporting.reportAsInfo('Redirecting: Add Device WebView');
      return this.router.createUrlTree([redirectTo], { queryParams });
    }
    if (!isWebViewPath(url)) this.webView.deactivate();
    else if (!this.hasActivated) this.activate(url, !!data['isFullScreen']);
    return true;
  }

  private activate(url: string, isFullScreen: boolean): void {
    this.hasActivated = true;
    this.webView.activate(isFullScreen);
    this.sync.activate();
    this.messages.activate();
    void this.webView.onWebAppReady();
    this.uiState.initialize();
    this.webView.storeSessionData(url.replace(/^\//, ''));
    // Some themes were stored for one phone, which the host may name only now.
    this.metaData.mobileDeviceId$.pipe(take(1)).subscribe(() => void this.takeThemeOfHost());
  }

  /** The host still knows the chosen theme when this browser's storage has been emptied. */
  private async takeThemeOfHost(): Promise<void> {
    const isKnown = (): boolean => !!persistedStorage.get()?.['colorTheme'];
    if (isKnown()) return;
    const theme = await this.storage.getItemBackwardsCompatibleAfterMobileKeyRemoval('colorTheme');
    if (theme && !isKnown()) this.storage.setItem('colorTheme', theme, []);
    this.colorTheme.followStoredMode();
  }
}
