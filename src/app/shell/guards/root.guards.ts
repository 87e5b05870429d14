import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { combineLatest, map, of, switchMap, take } from 'rxjs';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { AccountService } from '../../core/account/account.service';
import { HomeFacade } from '../../core/home/home.facade';
import { RoomFacade } from '../../core/rooms/room.facade';
import { AuthService } from '../../core/sign-in/auth.service';
import { TokenStorageService } from '../../core/sign-in/token-storage.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';

/** How a page gets its token decides who may enter. */
export const authenticationGuard: CanActivateFn = (route, state) => {
  const auth = inject(AuthService);
  auth.initGuard();
  return auth.canActivate(route, state);
};

/** Starts the first home load; the guards after it wait for its end. The demo has its home from the start. */
export const homeLoadGuard: CanActivateFn = () => {
  const homes = inject(HomeFacade);
  return inject(AccountService).homeId$.pipe(
    take(1),
    map((homeId) => {
      if (homeId) homes.loadHome(homeId);
      return true;
    }),
  );
};

/**
 * Whoever comes from the home setup has passed the guards above, with or without a home. The home may have come from
 * another tab or from the phone meanwhile; then the page starts anew, as nothing has loaded it.
 */
export const homeNeededGuard: CanActivateFn = (_route, { url }) => {
  const storage = inject(TokenStorageService);
  // Passes without a token, too: the next guard leads to the sign-in.
  if (!storage.hasToken() || !inject(AuthService).isMode('WebApp')) return true;
  if (!storage.getHomeId()) return inject(Router).createUrlTree(['/home-setup']);
  const { home$, homeIsLoading$, hasHomeLoadFailed$ } = inject(HomeFacade);
  return combineLatest([home$, homeIsLoading$, hasHomeLoadFailed$]).pipe(
    take(1),
    map((signsOfALoad) => {
      if (signsOfALoad.some(Boolean)) return true;
      ReloadService.hrefReload('HOME_FROM_ELSEWHERE', url.slice(1));
      return false;
    }),
  );
};

/** The home screen shows its placeholders while the rooms are on their way. */
export const roomsLoadGuard: CanActivateFn = () => {
  const rooms = inject(RoomFacade);
  rooms.hasLoadedRooms$.pipe(take(1)).subscribe((hasLoaded) => {
    if (!hasLoaded) rooms.loadAllRooms();
  });
  return true;
};

/**
 * A room opens with what is known and is brought up to date. An unknown room may have been added since the last
 * load, or deleted. The first load is that of `roomsLoadGuard`.
 */
export const LoadAllRoomsGuard: CanActivateFn = ({ params }) => {
  const rooms = inject(RoomFacade);
  const stackRouter = inject(StackRouter);
  const paths = inject(NavigationHelper);
  const isKnown$ = rooms.getRoomEntityById(Number(params['zoneId'])).pipe(take(1), map(Boolean));
  return rooms.hasLoadedRooms$.pipe(
    take(1),
    switchMap((hasLoaded) => {
      if (!hasLoaded) return of(true);
      const load$ = rooms.loadAllRooms();
      return isKnown$.pipe(switchMap((isKnown) => (isKnown ? of(true) : load$.pipe(switchMap(() => isKnown$)))));
    }),
    map((isKnown) => isKnown || stackRouter.replaceInsideGuardAndRedirect([paths.homePath()])),
  );
};
