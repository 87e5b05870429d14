import { Injectable, inject } from '@angular/core';
import { Observable, distinctUntilChanged, filter, map, skip, switchMap, take, tap } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { asText, storedItem } from '../../base/stored-item';
import { matchesPath } from '../../host/navigation/path-rules';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { selectHomeState } from '../home/home.slice';
import { DataRefreshService } from '../refresh/data-refresh.service';
import { HOME_SCREENS } from '../refresh/home-screens';
import { RoomState } from './room';
import { RoomActions } from './room.actions';
import { RoomApiService } from './room-api.service';
import { RoomFacade } from './room.facade';
import { selectRooms } from './room.slice';

/** The rooms for which the page was reloaded last. */
const reloadedForRooms = storedItem('session', 'reloadedForRooms', asText);

const idsOf = (rooms: readonly { id: number }[]): string =>
  rooms
    .map(({ id }) => id)
    .sort((a, b) => a - b)
    .join();

/** What rooms measure and do. Paused while the user changes them. */
@Injectable({ providedIn: 'root' })
export class RoomStateRefreshService extends DataRefreshService<RoomState[]> {
  override readonly DATA_TYPE = 'RoomState';
  private readonly roomFacade = inject(RoomFacade);
  private readonly roomApiService = inject(RoomApiService);
  private readonly stackRouter = inject(StackRouter);
  private readonly rooms = this.store.selectSignal(selectRooms);
  private readonly reloadedBefore = reloadedForRooms.get();

  initialize(): void {
    this.roomFacade.rooms$
      .pipe(
        take(1),
        tap((rooms) => {
          if (!rooms.length) this.maxAgeInMilliSeconds = 60_000;
          this.dataArrived();
        }),
        switchMap(() => this.roomFacade.isUpdating$),
      )
      .subscribe((isUpdating) => (isUpdating ? this.deactivate() : this.activate()));

    // Rooms take other temperatures as soon as everybody has left, or somebody is back.
    this.store
      .select(selectHomeState)
      .pipe(
        filter((state) => !!state),
        map(({ presence }) => presence),
        distinctUntilChanged(),
        skip(1),
      )
      .subscribe(() => this.refreshSoon());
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
    if (ids === idsOf(this.rooms()) || ids === this.reloadedBefore) {
      this.store.dispatch(RoomActions.allStateDataLoaded({ roomStates }));
      return;
    }
    AppLogger.log(this.CLASS_NAME, 'Room-List changed. Reloading App...')();
    reloadedForRooms.set(ids);
    this.stackRouter.reloadAndRestore('PERIODIC_REFRESH_INVALID_ROOMS');
  }
}
