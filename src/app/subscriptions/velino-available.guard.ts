import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { map } from 'rxjs';
import { isLumoHome } from '../core/home/home';
import { HomeFacade } from '../core/home/home.facade';
import { NavigationHelper } from '../host/navigation/navigation-helper';
import { StackRouter } from '../host/navigation/stack-router.service';

/** An address of Velino leads to the home screen in a home that cannot have it. */
export const velinoAvailableGuard: CanActivateFn = () => {
  const stackRouter = inject(StackRouter);
  const homePath = inject(NavigationHelper).homePath();
  return inject(HomeFacade).firstHomeOrFailure$.pipe(
    map((home) => (!!home && isLumoHome(home)) || stackRouter.replaceInsideGuardAndRedirect([homePath])),
  );
};
