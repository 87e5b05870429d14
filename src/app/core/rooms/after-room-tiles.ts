import { inject } from '@angular/core';
import { Observable, delay, filter, switchMap } from 'rxjs';
import { idle } from '../../base/idle';
import { lazy } from '../../base/lazy';
import { preload } from '../../base/preload';
import { firstWithin } from '../../base/streams';
import { RoomFacade } from './room.facade';

const LONGEST_WAIT_MS = 3000;
const TILES_PAINT_MS = 50;

const fetchRoomPanel = lazy(() => preload('tiles'));

/**
 * The moment from which other code may be fetched: the room tiles are painted, the panel that opens at a tap on one is
 * there, and nobody waits for it to open. Or this takes too long.
 */
export const afterRoomTiles = (): Observable<unknown> =>
  firstWithin(
    inject(RoomFacade).rooms$.pipe(
      filter(Boolean),
      delay(TILES_PAINT_MS),
      switchMap(async ({ length }) => {
        if (!length) return;
        await fetchRoomPanel();
        await idle();
      }),
    ),
    LONGEST_WAIT_MS,
    undefined,
  );
