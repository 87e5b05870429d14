import { inject } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivateFn, Router } from '@angular/router';
import { first, map, of, switchMap } from 'rxjs';
import { dayTypesOf } from '../core/schedules/day-types';
import { ScheduleDisplayData, SmartScheduleFacade } from '../core/schedules/smart-schedule.facade';
import { NavigationHelper } from '../host/navigation/navigation-helper';
import { injectRedirect, pathAbove } from './redirect';

/** Loads the room's schedule, and opens the onboarding or the week, whichever the room needs. */
export const smartScheduleOnboardingGuard: CanActivateFn = (route) => {
  const facade = inject(SmartScheduleFacade);
  const router = inject(Router);
  const redirect = injectRedirect();
  const zoneId = route.paramMap.get('zoneId') ?? '';
  const base = pathAbove(route, 1);
  const rooms = base.endsWith('/smart-schedule') ? inject(NavigationHelper).homePath() : pathAbove(route, 2);

  // A change that is still under way would be missing from the load, or land in another room's schedule.
  return facade.isUpdating$.pipe(
    first((isUpdating) => !isUpdating),
    switchMap(() => (/^\d+$/.test(zoneId) ? facade.loadScheduleDataForRoom(Number(zoneId)) : of(null))),
    map((data) => {
      if (!data) return router.navigated ? false : redirect(rooms);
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
    const redirect = injectRedirect();
    return inject(SmartScheduleFacade).scheduleDisplayData$.pipe(
      map(({ schedule }) => isKnown(schedule, route) || redirect(pathAbove(route, 2))),
    );
  };

export const knownBlockGuard = editorGuard(({ blocks }, { params }) => blocks.some(({ id }) => id === params['id']));

export const knownDayTypeGuard = editorGuard(({ type }, { params }) => dayTypesOf(type).includes(params['dayType']));
