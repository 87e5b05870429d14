import { inject } from '@angular/core';
import { Observable, delay, filter } from 'rxjs';
import { firstWithin } from '../../base/streams';
import { RoomFacade } from './room.facade';

const LONGEST_WAIT_MS = 3000;
const TILES_PAINT_MS = 50;

/** The moment from which other code may be fetched: the room tiles are painted, or they take too long. */
export const afterRoomTiles = (): Observable<unknown> =>
  firstWithin(inject(RoomFacade).rooms$.pipe(filter(Boolean), delay(TILES_PAINT_MS)), LONGEST_WAIT_MS, undefined);
