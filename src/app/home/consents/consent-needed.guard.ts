/*
 * Lets a consent page open only if the first home has a consent partner, and otherwise redirects
 * to the home path.
 */
import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { map } from 'rxjs';
import { consentPartner } from '../../core/home/consents';
import { HomeFacade } from '../../core/home/home.facade';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';

/** Without a partner nobody asks for a consent, and the page would be empty. */
export const consentNeededGuard: CanActivateFn = () => {
  // Both are injected up front, because the callback in map may run later, outside the injection
  // context.
  const stackRouter = inject(StackRouter);
  const paths = inject(NavigationHelper);
  return inject(HomeFacade).firstHomeOrFailure$.pipe(
    map((home) => !!consentPartner(home) || stackRouter.replaceInsideGuardAndRedirect([paths.homePath()])),
  );
};
