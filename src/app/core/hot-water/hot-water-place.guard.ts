import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { filter, map, merge, of, switchMap, take } from 'rxjs';
import { isLumoHome } from '../home/home';
import { HomeFacade } from '../home/home.facade';
import { RoomFacade } from '../rooms/room.facade';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { injectRedirect } from '../../host/navigation/redirect';
import { StackRouter } from '../../host/navigation/stack-router.service';

/** In a classic home the hot water is one of the rooms, so its address leads to that room or to its schedule. */
export const hotWaterPlaceGuard: CanActivateFn = (_route, { url }) => {
  const redirect = injectRedirect();
  const stackRouter = inject(StackRouter);
  const paths = inject(NavigationHelper);
  const rooms = inject(RoomFacade);
  const roomsOrFailure$ = merge(
    rooms.rooms$,
    rooms.hasLoadFailed$.pipe(
      filter(Boolean),
      map(() => []),
    ),
  ).pipe(take(1));
  return inject(HomeFacade).firstHomeOrFailure$.pipe(
    switchMap((home) => {
      if (!home || isLumoHome(home)) return of(true);
      return roomsOrFailure$.pipe(
        map((all) => {
          const id = all.find(({ type }) => type === 'HOT_WATER')?.id;
          if (id === undefined) return stackRouter.replaceInsideGuardAndRedirect([paths.homePath()]);
          return redirect(
            url.includes('/smart-schedule') ? paths.homeZoneSmartSchedulePath(id) : paths.homeZonePath(id),
          );
        }),
      );
    }),
  );
};
