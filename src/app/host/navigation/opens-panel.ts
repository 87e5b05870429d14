import { inject } from '@angular/core';
import { StackRouter } from './stack-router.service';

/** Gives a function that opens a page as a panel, which grows out of what was tapped. */
export function opensPanel<Given extends unknown[]>(path: (...given: Given) => string) {
  const stackRouter = inject(StackRouter);
  return (...given: Given): void =>
    void stackRouter.pushRouteIfActive([path(...given)], { queryParams: { animate: true } });
}
