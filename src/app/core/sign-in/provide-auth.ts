import { Provider } from '@angular/core';
import { lazy } from '../../base/lazy';
import { isDemo, isNoAuth, isSupportPath, isWebViewPath } from '../../base/start-mode';
import { AuthWebAppService } from './auth-web-app.service';
import { AuthService } from './auth.service';

const noAuth = lazy(async () => (await import('./auth-no-auth.service')).AuthNoAuthService);
const webView = lazy(async () => (await import('./auth-web-view.service')).AuthWebViewService);
const backend = lazy(async () => (await import('./auth-backend.service')).AuthBackendService);

async function modeOfThisPage(): Promise<new () => AuthService> {
  if (isDemo() || isNoAuth()) return noAuth();
  if (isWebViewPath()) return webView();
  if (isSupportPath()) return backend();
  return AuthWebAppService;
}

/** The page path decides once how this page gets its token. */
export const provideAuth = async (): Promise<Provider> => ({ provide: AuthService, useClass: await modeOfThisPage() });
