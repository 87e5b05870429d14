import {
  Event,
  NavigationCancel,
  NavigationCancellationCode,
  NavigationEnd,
  NavigationError,
  NavigationSkipped,
  NavigationStart,
  Router,
} from '@angular/router';
import { Observable, distinctUntilChanged, filter, map } from 'rxjs';

const ENDS = [NavigationEnd, NavigationCancel, NavigationError, NavigationSkipped];
const isEnd = (event: Event): boolean => ENDS.some((end) => event instanceof end);

/** Redirects of guards, and newer navigations that take the place of this one. */
const goesOn = (event: Event): boolean =>
  event instanceof NavigationCancel &&
  (event.code === NavigationCancellationCode.Redirect ||
    event.code === NavigationCancellationCode.SupersededByNewNavigation);

export const navigationEnds = ({ events }: Router): Observable<Event> => events.pipe(filter(isEnd));

/** True from the start of a navigation until the router has settled on a page. */
export const isNavigating = ({ events }: Router): Observable<boolean> =>
  events.pipe(
    filter((event) => event instanceof NavigationStart || isEnd(event)),
    map((event) => event instanceof NavigationStart || goesOn(event)),
    distinctUntilChanged(),
  );
