import { Provider } from '@angular/core';
import { isDemo, isNoAuth, isSupportPath, isWebViewPath } from '../../base/start-mode';
import { AuthBackendService } from './auth-backend.service';
import { AuthNoAuthService } from './auth-no-auth.service';
import { AuthWebAppService } from './auth-web-app.service';
import { AuthWebViewService } from './auth-web-view.service';
import { AuthService } from './auth.service';

function modeOfThisPage(): new () => AuthService {
  if (isDemo() || isNoAuth()) return AuthNoAuthService;
  if (isWebViewPath()) return AuthWebViewService;
  if (isSupportPath()) return AuthBackendService;
  return AuthWebAppService;
}

/** The page path decides once how this page gets its token. */
export const provideAuth = (): Provider => ({ provide: AuthService, useClass: modeOfThisPage() });
