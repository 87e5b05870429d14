/*
 * Must be called in an injection context; the function it returns needs none, so a click handler
 * can run it later.
 */
import { inject } from '@angular/core';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';

export function injectOpenVelinoOverview(): () => void {
  const stackRouter = inject(StackRouter);
  const paths = inject(NavigationHelper);
  return () => void stackRouter.pushRouteIfActive([paths.velinoOverviewPath()], { queryParams: { animate: true } });
}
