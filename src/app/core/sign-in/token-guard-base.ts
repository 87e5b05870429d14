import { inject } from '@angular/core';
import { GuardResult, MaybeAsync, Router, RouterStateSnapshot } from '@angular/router';
import { firstValueFrom, timeout } from 'rxjs';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { IS_WEBVIEW } from '../../base/is-webview';
import { WebViewService } from '../../host/bridge/web-view.service';
import { AuthService } from './auth.service';
import { TokenStorageService } from './token-storage.service';

/** For guards that need a stored token before they decide. */
export abstract class TokenGuardBase {
  protected abstract readonly className: string;
  protected readonly tokenStorage = inject(TokenStorageService);
  protected readonly router = inject(Router);
  protected readonly isWebView = inject(IS_WEBVIEW);
  protected readonly reporting = inject(KibanaReportingService);
  protected readonly webView = inject(WebViewService);
  private readonly auth = inject(AuthService);

  protected handleRedirect(_state: RouterStateSnapshot): MaybeAsync<GuardResult> {
    return true;
  }

  async checkForTokenAndRedirect(state: RouterStateSnapshot): Promise<GuardResult> {
    if (!this.tokenStorage.hasToken()) {
      // A sign-out is about to leave the page; a new sign-in would overtake it.
      if (this.auth.hasEnded) return false;
      if (!this.isWebView) return this.router.createUrlTree(['/auth/sign-in']);
      try {
        await firstValueFrom(this.auth.refreshToken('TOKEN_GUARD').pipe(timeout(2000)));
      } catch {
        this.reporting.reportAsError(`${this.className} run without an oauth token!`);
        void this.webView.closeWindow();
        return false;
      }
    }
    const result = this.handleRedirect(state);
    return typeof result === 'object' && 'subscribe' in result ? firstValueFrom(result) : result;
  }
}
