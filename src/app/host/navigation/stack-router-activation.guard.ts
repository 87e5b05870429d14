import { inject } from '@angular/core';
import { CanActivateFn, PRIMARY_OUTLET, Router } from '@angular/router';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { maskSecrets } from '../../base/diagnostics/mask-secrets';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { CompatibilityService } from '../bridge/compatibility.service';
import { StackRouter } from './stack-router.service';
import { forgetStacks, wasActivated, wasPageReloaded } from './stack-storage';

/** Starts the stacks on the pages from which they can grow, when the host leaves the back button to us. */
export const stackRouterActivationGuard: CanActivateFn = (_route, { url }) => {
  const stackRouter = inject(StackRouter);
  const compatibility = inject(CompatibilityService);
  const router = inject(Router);
  const isOneWebView = (stackRouter.ONE_WEBVIEW = compatibility.supportsOneWebView());

  const path = router
    .parseUrl(url)
    .root.children[PRIMARY_OUTLET]?.segments.map((segment) => segment.path)
    .join('/');
  const isOneWebViewHome = isOneWebView && path === 'web-view/home';
  const startsStacks = path === 'web-view/settings' || !!window.isDemoMode || isOneWebViewHome;

  if ((startsStacks || stackRouter.isRestoringFromPageReload(url)) && compatibility.supportsBackButtonHandling()) {
    stackRouter.activate(url, isOneWebViewHome || window.isDemoMode ? 'HOME' : 'SETTINGS');
  } else if (!stackRouter.active() && wasActivated.get()) {
    wasActivated.remove();
    forgetStacks();
    // Only a reload can lose the stacks. The host is free to open another page in the same web view.
    if (!wasPageReloaded()) return true;
    const origin = ReloadService.getLastReloadOrigin();
    if (origin === 'APP_UPDATE') return router.createUrlTree([isOneWebView ? 'web-view/home' : 'web-view/settings']);
    inject(KibanaReportingService).reportAsError(
      `StackRouter: Activation failed, but was activated before. URL: ${maskSecrets(url)}, Last Reload Origin: ${origin}`,
    );
  }
  return true;
};

export { stackRouterActivationGuard as demoStackRouterActivationGuard };
