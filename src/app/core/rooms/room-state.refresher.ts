import { Injectable, inject } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Observable, filter, map, pairwise, take } from 'rxjs';
import { AppHiddenStatusService } from '../../base/app-hidden-status.service';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { currentAppPath } from '../../base/paths';
import { startQuietly } from '../../base/quietly';
import { asText, storedItem } from '../../base/stored-item';
import { isOlder } from '../../base/time/is-older';
import { matchesPath } from '../../host/navigation/path-rules';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { HomeFacade } from '../home/home.facade';
import { DataRefreshService } from '../refresh/data-refresh.service';
import { HOME_SCREENS, HOME_SCREEN_ONLY } from '../refresh/home-screens';
import { FIVE_MINUTES } from '../refresh/second-chances';
import { RoomState } from './room';
import { RoomActions } from './room.actions';
import { RoomApiService } from './room-api.service';
import { RoomQueue } from '../queues/room-queue';
import { RoomFacade } from './room.facade';
import { selectRooms } from './room.slice';

/** The rooms for which the page was reloaded last. */
const reloadedForRooms = storedItem('session', 'reloadedForRooms', asText);

const idsOf = (rooms: readonly { id: number }[]): string =>
  rooms
    .map(({ id }) => id)
    .sort((a, b) => a - b)
    .join();

/** A reload would lose what the user types in a panel. But the panel of a room that is gone has to close. */
function mustStayOpen(rooms: readonly { id: number }[]): boolean {
  const path = currentAppPath();
  const openRoom = /\/zoneV2\/(\d+)/.exec(path)?.[1];
  return !matchesPath(path, HOME_SCREEN_ONLY) && (!openRoom || rooms.some(({ id }) => String(id) === openRoom));
}

/** What rooms measure and do. Paused while a change of them is sent, but not while a question about it waits for an answer. */
@Injectable({ providedIn: 'root' })
export class RoomStateRefreshService extends DataRefreshService<RoomState[]> {
  override readonly DATA_TYPE = 'RoomState';
  private readonly actions$ = inject(Actions);
  private readonly homeFacade = inject(HomeFacade);
  private readonly roomFacade = inject(RoomFacade);
  private readonly roomApiService = inject(RoomApiService);
  private readonly queue = inject(RoomQueue);
  private readonly stackRouter = inject(StackRouter);
  private readonly rooms = this.store.selectSignal(selectRooms);
  private readonly onShown$ = inject(AppHiddenStatusService).onShown$;
  private lastNewRooms = reloadedForRooms.get();
  private loadedAt = Date.now();

  initialize(): void {
    this.roomFacade.rooms$.pipe(take(1)).subscribe(() => {
      this.dataArrived();
      this.pauseWhile(this.queue.isWriting$);
    });
    this.roomFacade.rooms$.subscribe(({ length }) => (this.maxAgeInMilliSeconds = length ? 15_000 : 60_000));

    // A home is not asked for rooms while its record counts none. So the first room comes with a newer record.
    this.homeFacade.home$
      .pipe(
        map((home) => home?.zonesCount),
        pairwise(),
        filter(([before, now]) => before === 0 && !!now),
      )
      .subscribe(() => this.roomFacade.loadAllRooms());

    // Rooms take other temperatures when somebody comes home or the last one leaves.
    this.homeFacade.presenceChanges$.subscribe(() => this.refreshSoon());

    // Rooms that could not be loaded after a change still show what held before.
    this.actions$
      .pipe(ofType(RoomActions.dataLoadFailed, RoomActions.allStateDataLoadFailed))
      .subscribe(() => this.refreshSoon());

    // A new order may be stored although its answer was lost.
    const orderFailed$ = this.actions$.pipe(
      ofType(RoomActions.orderUpdated),
      filter(({ success }) => !success),
    );
    orderFailed$.subscribe(() => this.loadRoomsAgain());

    // Names, order and subscription change seldom, so they are asked for when somebody comes back after a while.
    this.onShown$.subscribe(() => {
      if (this.isActive && isOlder(this.loadedAt, FIVE_MINUTES)) this.loadRoomsAgain();
    });
  }

  checkUrl(url: string): boolean {
    return matchesPath(url, HOME_SCREENS);
  }

  loadData(): Observable<RoomState[]> {
    return this.roomApiService.api.loadAllRoomStates();
  }

  refreshLocalStateData(roomStates: RoomState[]): void {
    const ids = idsOf(roomStates);
    // A backend that keeps sending another list than it opened with must not keep the page reloading.
    if (ids === idsOf(this.rooms()) || ids === this.lastNewRooms) {
      this.store.dispatch(RoomActions.allStateDataLoaded({ roomStates }));
      return;
    }
    this.lastNewRooms = ids;
    if (mustStayOpen(roomStates)) return this.loadRoomsAgain();
    AppLogger.log(this.CLASS_NAME, 'Room-List changed. Reloading App...')();
    reloadedForRooms.set(ids);
    this.stackRouter.reloadAndRestore('PERIODIC_REFRESH_INVALID_ROOMS');
  }

  private loadRoomsAgain(): void {
    this.homeFacade.refreshHome();
    startQuietly(() => this.roomApiService.api.loadAllRooms()).subscribe({
      next: (rooms) => {
        this.loadedAt = Date.now();
        this.store.dispatch(RoomActions.allDataLoaded({ rooms }));
      },
      error: () => (this.lastNewRooms = undefined),
    });
  }
}
