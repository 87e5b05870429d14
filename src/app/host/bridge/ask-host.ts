import { EMPTY, Observable, defer, identity, merge, mergeMap, of, timeout } from 'rxjs';
import type { ToHost, ToWeb } from './host-messages';
import type { WebViewService } from './web-view.service';

export interface HostQuestion<Send extends keyof ToHost, Answer extends keyof ToWeb> {
  send: Send;
  payload?: ToHost[Send]['payload'];
  /** The message in which the host answers. */
  answer: Answer;
  /** Some hosts answer in their reply instead: this reads the answer from it, if it is there. */
  inReply?: (reply: ToHost[Send]['reply'] | undefined) => ToWeb[Answer] | undefined;
  /** The longest wait for the first answer. Without it there is none, as befits a question that waits for the user. */
  timeoutMs?: number;
}

/**
 * Asks the phone app something that it answers later, once or several times. Old answers that nobody heard do not
 * count. The stream fails when the host refuses the question or lets the time pass.
 */
export function askHost<Send extends keyof ToHost, Answer extends keyof ToWeb>(
  webView: WebViewService,
  { send, payload, answer, inReply, timeoutMs }: HostQuestion<Send, Answer>,
): Observable<ToWeb[Answer]> {
  const ask = webView.sendMessageToMobile.bind(webView) as (
    name: Send,
    payload: unknown,
  ) => Promise<{ success: boolean; payload?: ToHost[Send]['reply'] } | undefined>;

  const later$ = defer(() => webView.listenToMobileMessage(answer, true));
  const inReply$ = defer(() => ask(send, payload)).pipe(
    mergeMap((result) => {
      if (!result?.success) throw new Error(`The phone app refused "${send}"`);
      const direct = inReply?.(result.payload);
      return direct === undefined ? EMPTY : of(direct);
    }),
  );
  // Listening starts first, because the answer can overtake the reply.
  return merge(later$, inReply$).pipe(timeoutMs ? timeout({ first: timeoutMs }) : identity);
}
