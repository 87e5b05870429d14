/*
 * Remembers one scroll record per normalized route URL, in memory, and passes scroll requests on
 * to subscribers by id. Saving and reading normalize the URL in the same way, so two spellings
 * that normalize alike share a record, and the later save wins.
 */
import { Injectable } from '@angular/core';
import { Event, NavigationEnd, NavigationStart } from '@angular/router';
import { Observable, Subject } from 'rxjs';
import { normalizeRouteUrl } from '../../base/paths';

export interface RouteScrollPosition {
  elementId: string;
  position: number;
}

/** Where the containers of the pages were scrolled to when the user left them. */
@Injectable({ providedIn: 'root' })
export class ScrollTrackerService {
  private readonly routeScrollPositions = new Map<string, RouteScrollPosition>();
  private readonly scrollRequests = new Subject<string>();
  readonly onScrollEvent$: Observable<string> = this.scrollRequests.asObservable();

  saveScroll(url: string, record: RouteScrollPosition): void {
    this.routeScrollPositions.set(normalizeRouteUrl(url), record);
  }

  getScroll(url: string): RouteScrollPosition | undefined {
    return this.routeScrollPositions.get(normalizeRouteUrl(url));
  }

  getUrlForEvent(event: Event): string | undefined {
    // Everything from the first semicolon on is cut, so `/list;id=4` gives `/list`.
    if (event instanceof NavigationStart) return event.url.split(';')[0];
    // After a redirect the user stands on the final URL, so that one counts.
    if (event instanceof NavigationEnd) return (event.urlAfterRedirects || event.url).split(';')[0];
    return undefined;
  }

  triggerScrollById(id: string): void {
    this.scrollRequests.next(id);
  }
}
