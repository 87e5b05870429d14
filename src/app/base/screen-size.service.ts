import { Injectable } from '@angular/core';
import { Observable, distinctUntilChanged, fromEvent, map, shareReplay, startWith } from 'rxjs';

function matches(query: string): Observable<boolean> {
  const media = window.matchMedia(query);
  return fromEvent<MediaQueryListEvent>(media, 'change').pipe(
    startWith(media),
    map((event) => event.matches),
    distinctUntilChanged(),
    shareReplay({ bufferSize: 1, refCount: true }),
  );
}

/** The breakpoints as streams. The widest one includes its limit. */
@Injectable({ providedIn: 'root' })
export class ScreenSizeService {
  readonly $isBelow750px = matches('(max-width: 749px)');
  readonly $isBelow500px = matches('(max-width: 499px)');

  // Nothing uses what follows. It completes what is offered here.

  readonly $isBelow1240px = matches('(max-width: 1240px)');
}
