/*
 * Checks askHost against hosts that answer in the reply, before it, with a refusal or not at all.
 * An old answer of false is waiting each time and must not be taken for the new one.
 */
import { firstValueFrom } from 'rxjs';
import { askHost } from './ask-host';
import { MessageChannel } from './message-channel';
import { WebViewService } from './web-view.service';

type Host = (channel: MessageChannel) => { success: boolean; payload?: unknown };

it.each<[string, Host, unknown]>([
  ['in its reply', () => ({ success: true, payload: { value: true } }), { value: true }],
  ['before its reply', (channel) => (channel.push({ value: true }), { success: true }), { value: true }],
  ['with a refusal', () => ({ success: false }), 'Error'],
  ['never', () => ({ success: true }), 'TimeoutError'],
])('a host that answers %s, after an old answer that nobody heard', async (_, host, expected) => {
  const channel = new MessageChannel();
  channel.push({ value: false });
  const webView = {
    sendMessageToMobile: async () => host(channel),
    // With reset, the held answer is dropped before listening starts.
    listenToMobileMessage: (_name: string, reset: boolean) => (reset && channel.dropHeld(), channel.listen(() => {})),
  } as unknown as WebViewService;

  const answer$ = askHost(webView, {
    send: 'getNotificationsAllowed',
    answer: 'onGetNotificationsAllowed',
    // Returning undefined means the reply held no answer, which has to come over the channel
    // instead.
    inReply: (reply) => (reply?.value === undefined ? undefined : { value: reply.value }),
    timeoutMs: 5,
  });
  // Failures are compared by error name; the silent host runs into the 5 ms limit.
  expect(await firstValueFrom(answer$).catch((error: Error) => error.name)).toEqual(expected);
});
