import { inject } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivateFn, Router, UrlTree } from '@angular/router';
import { asapScheduler, first, map, observeOn, of, switchMap } from 'rxjs';
import { dayTypesOf } from '../core/schedules/day-types';
import { ScheduleDisplayData, SmartScheduleFacade } from '../core/schedules/smart-schedule.facade';
import { NavigationHelper } from '../host/navigation/navigation-helper';
import { StackRouter } from '../host/navigation/stack-router.service';
import { injectRedirect, pathAbove } from '../host/navigation/redirect';

const ROOM_PAGE = /smart-schedule.*\/(details|onboarding)/;

/** Gives a function that leads to the home screen or to the list of rooms, with no page of the room left on a stack. */
function injectBackToRooms(route: ActivatedRouteSnapshot): () => UrlTree {
  const stackRouter = inject(StackRouter);
  const paths = inject(NavigationHelper);
  const redirect = injectRedirect();
  return () => {
    if (pathAbove(route, 1).endsWith('/smart-schedule'))
      return stackRouter.replaceInsideGuardAndRedirect([paths.homePath()]);
    const list = pathAbove(route, 2);
    if (!stackRouter.isNavigationInProgress()) return stackRouter.popInsideGuardAndRedirect([list]);
    return stackRouter.active() && list === paths.smartScheduleSettingsPath()
      ? stackRouter.setPendingStackAndReturnUrlTree(paths.smartScheduleSettingsStack())
      : redirect(list);
  };
}

/** Loads the room's schedule, and opens the onboarding or the week, whichever the room needs. */
export const smartScheduleOnboardingGuard: CanActivateFn = (route) => {
  const facade = inject(SmartScheduleFacade);
  const router = inject(Router);
  const redirect = injectRedirect();
  const zoneId = route.paramMap.get('zoneId') ?? '';
  const base = pathAbove(route, 1);
  const backToRooms = injectBackToRooms(route);

  // A change that is still under way would be missing from the load, or land in another room's schedule.
  return facade.isUpdating$.pipe(
    first((isUpdating) => !isUpdating),
    // The load comes after whatever the end of that change has started, and so overrules it.
    observeOn(asapScheduler),
    switchMap(() => (/^\d+$/.test(zoneId) ? facade.loadScheduleDataForRoom(Number(zoneId)) : of(null))),
    map((data) => {
      // A room's page cannot stay when the failed load has dropped its schedule, or when its setup is already done.
      if (!data) return router.navigated && !ROOM_PAGE.test(router.url) ? false : backToRooms();
      // The Lumo line, which has no timetables, takes no answers either.
      const needsSetup = data.room.showScheduleSetup && data.room.type === 'HEATING' && data.activeScheduleId !== null;
      const page = needsSetup ? 'onboarding' : 'details';
      return route.url.at(-1)?.path === page || redirect(`${base}/${page}`);
    }),
  );
};

/** An editor for something that the schedule does not have leads to the week. */
const editorGuard =
  (isKnown: (schedule: ScheduleDisplayData['schedule'], route: ActivatedRouteSnapshot) => boolean): CanActivateFn =>
  (route) => {
    const stackRouter = inject(StackRouter);
    return inject(SmartScheduleFacade).scheduleDisplayData$.pipe(
      map(({ schedule }) => isKnown(schedule, route) || stackRouter.popInsideGuardAndRedirect([pathAbove(route, 2)])),
    );
  };

export const knownBlockGuard = editorGuard(({ blocks }, { params }) => blocks.some(({ id }) => id === params['id']));

export const knownDayTypeGuard = editorGuard(({ type }, { params }) => dayTypesOf(type).includes(params['dayType']));
