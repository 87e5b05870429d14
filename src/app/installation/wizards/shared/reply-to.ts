import { Observable, catchError, defer, map, of, timeout } from 'rxjs';
import type { MobileMessageResult } from '../../../host/bridge/host-messages';

/** The options of a call that the phone app answers only when the device has. */
export const LONG = { isLongRunningTask: true, asyncResponse: true };

/** A refusal and a silence both become a reply without success. */
export function replyTo<T>(
  send: () => Promise<MobileMessageResult<T>>,
  ms: number,
): Observable<MobileMessageResult<T>> {
  return defer(send).pipe(
    timeout(ms),
    map((reply) => reply ?? { success: false }),
    catchError(() => of({ success: false })),
  );
}
