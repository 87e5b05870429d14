import { inject } from '@angular/core';
import { Observable, delay, filter, switchMap } from 'rxjs';
import { idle } from '../../base/idle';
import { lazy } from '../../base/lazy';
import { firstWithin } from '../../base/streams';
import { RoomFacade } from './room.facade';

const LONGEST_WAIT_MS = 3000;
const TILES_PAINT_MS = 50;

/** The built page names the files. A browser that cannot preload them fetches them at the tap. */
const fetchRoomPanel = lazy(() =>
  Promise.all(
    Array.from(
      document.querySelectorAll<HTMLLinkElement>('link[data-after=tiles]'),
      (link) =>
        new Promise<unknown>((resolve) => {
          link.onload = link.onerror = resolve;
          link.rel = 'modulepreload';
          if (!link.relList.supports(link.rel)) resolve(undefined);
        }),
    ),
  ),
);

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
