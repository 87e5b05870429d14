import { inject } from '@angular/core';
import { WebViewService } from '../bridge/web-view.service';
import { GoToNavigator } from './go-to-navigator';
import { NavigationHelper } from './navigation-helper';
import { StackRouter } from './stack-router.service';

/** Gives a function that ends a flow at the home screen and leaves no way back into the flow. */
export function injectLeaveToHome(): (options?: { closesPanel?: boolean }) => void {
  const stackRouter = inject(StackRouter);
  const webView = inject(WebViewService);
  const goTo = inject(GoToNavigator);
  const paths = inject(NavigationHelper);
  return ({ closesPanel = false } = {}) => {
    if (stackRouter.active()) void stackRouter.replaceAll([paths.homePath()], { replaceUrl: true });
    else if (closesPanel && webView.isWebView) webView.closePanel();
    else void goTo.home({ replaceUrl: true });
  };
}
