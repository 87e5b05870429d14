import { HttpContextToken } from '@angular/common/http';
import { Observable } from 'rxjs';

type IsNeeded = () => boolean;

/** Asked before a request that got no answer is sent again, and before anybody hears that it has failed. */
export const IS_NEEDED = new HttpContextToken<IsNeeded>(() => () => true);

let current: IsNeeded = () => true;

/** To be asked while a request starts. */
export const needNow = (): IsNeeded => current;

/** The requests that start with this stream are tried again, and tell of a failure, only as long as they are needed. */
export const whileNeeded = <T>(request$: Observable<T>, isNeeded: IsNeeded): Observable<T> =>
  new Observable((subscriber) => {
    const before = current;
    current = isNeeded;
    try {
      return request$.subscribe(subscriber);
    } finally {
      current = before;
    }
  });
