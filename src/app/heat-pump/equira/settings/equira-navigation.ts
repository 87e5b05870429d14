import { inject } from '@angular/core';
import { CanActivateFn, createUrlTreeFromSnapshot } from '@angular/router';
import { map } from 'rxjs';
import { hasEquiraHpSkill } from '../../../core/equira/equira';
import { HomeFacade } from '../../../core/home/home.facade';
import { NavigationHelper } from '../../../host/navigation/navigation-helper';
import { StackRouter } from '../../../host/navigation/stack-router.service';
import { StackMeta } from '../../../host/navigation/stack-state';

/** Marks the PV pages in the phone's stack, so that they can be left in one step. */
export const PV_FLOW = { context: 'pv-settings' } as const;

/** The settings are mounted at several places, so their pages lead to each other by relative paths. */
export function injectRelativePages() {
  const stackRouter = inject(StackRouter);
  const paths = inject(NavigationHelper);
  const commands = (relative: string) => [paths.relativePath(relative).replace(/\/$/, '')];
  return {
    push: (relative: string, meta?: StackMeta) => void stackRouter.pushRouteIfActive(commands(relative), {}, meta),
    replace: (relative: string, meta?: StackMeta) =>
      void stackRouter.replaceRouteIfActive(commands(relative), { replaceUrl: true }, meta),
    /** Leaves all PV pages where the stack holds them, and tells whether it did. */
    popPvFlow(): boolean {
      const { context } = PV_FLOW;
      if (!stackRouter.active() || !stackRouter.hasContext(context) || !stackRouter.canPopContext(context))
        return false;
      void stackRouter.popContext(context);
      return true;
    },
  };
}

/** A home without Equira would wait for ever on the inner pages. The first page offers it Equira instead. */
export const hasEquiraGuard: CanActivateFn = (route) =>
  inject(HomeFacade).firstHomeOrFailure$.pipe(
    map((home) => !home || hasEquiraHpSkill(home) || createUrlTreeFromSnapshot(route, ['.'])),
  );
