import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { map } from 'rxjs';
import { HomeFacade } from '../core/home/home.facade';
import { NavigationHelper } from '../host/navigation/navigation-helper';
import { settingsRootEntry } from '../host/navigation/stack-state';
import { StackRouter } from '../host/navigation/stack-router.service';

/** The pages of a heat pump stay empty in a home that has none, so their addresses lead to the top of their tab. */
export const heatPumpNeededGuard: CanActivateFn = (_route, { url }) => {
  const stackRouter = inject(StackRouter);
  const paths = inject(NavigationHelper);
  const settings = paths.settingsPath();
  const leave = () =>
    url.startsWith(settings)
      ? stackRouter.replaceInsideGuardAndRedirect(...settingsRootEntry(settings))
      : stackRouter.replaceInsideGuardAndRedirect([paths.homePath()]);
  return inject(HomeFacade).firstHomeOrFailure$.pipe(map((home) => !home || home.isHeatPumpInstalled || leave()));
};
