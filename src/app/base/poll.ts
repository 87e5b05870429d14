import { EMPTY, Observable, catchError, defer, exhaustMap, filter, identity, interval, takeWhile } from 'rxjs';

export interface PollOptions<T> {
  every: number;
  /** "stop" hands the failure on to the subscriber. */
  onError: 'continue' | 'stop';
  /** The poll ends with the first answer for which this is true. */
  until?: (answer: T) => boolean;
  /** Nothing is asked while the page is hidden. */
  whileVisible?: boolean;
}

/** Asks again and again, first after one period. A turn is skipped while the last request still runs. */
export const poll = <T>(
  request: () => Observable<T>,
  { every, onError, until, whileVisible }: PollOptions<T>,
): Observable<T> =>
  interval(every).pipe(
    filter(() => !whileVisible || !document.hidden),
    exhaustMap(() => defer(request).pipe(onError === 'continue' ? catchError(() => EMPTY) : identity)),
    takeWhile((answer) => !until?.(answer), true),
  );
