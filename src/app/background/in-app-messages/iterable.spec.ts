/*
 * Runs the store together with the real service against a fake HTTP backend and a clock that
 * stands still. start() sets up the phone, the account and the token, and answer() lets pending
 * work reach its request and then replies. The cases cover who gets messages, their order and
 * pauses, the sharing and renewal of tokens, and failed or late subscriptions.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { EMPTY, Observable, of } from 'rxjs';
import { IS_WEBVIEW } from '../../base/is-webview';
import { AccountService } from '../../core/account/account.service';
import { MobileDeviceApiService } from '../../core/mobile-devices/mobile-device-api.service';
import { MetaDataService } from '../../host/bridge/meta-data.service';
import { IterableStore } from './iterable.store';

const NOW = Date.parse('2025-03-15T09:20:00Z');
const API = '/messaging/api';

/**
 * Only the middle part of a token is decoded, so the other two can be anything. The expiry is in
 * seconds and counts from the fake clock.
 */
const tokenFor = (seconds: number): string => `x.${btoa(JSON.stringify({ exp: Date.now() / 1000 + seconds }))}.x`;
const message = (messageId: string, createdAt: number, type?: string) => ({
  messageId,
  createdAt,
  content: { html: '<p>Hello</p>' },
  customPayload: { type },
});

let getToken: ReturnType<typeof vi.fn>;

/** Null: the record of the phone cannot be loaded. */
function start(isWebView = true, specialOffersEnabled: boolean | null = true, tokenSeconds = 900): IterableStore {
  // Has to come before the store is created, so that token expiries and pauses are reckoned from
  // NOW.
  vi.useFakeTimers({ now: NOW });
  // Makes a new token on each call, so the number of calls is the number of renewals.
  getToken = vi.fn((): Observable<string> => of(tokenFor(tokenSeconds)));
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: IS_WEBVIEW, useValue: isWebView },
      { provide: MetaDataService, useValue: { mobileDeviceId$: of(5) } },
      {
        provide: MobileDeviceApiService,
        useValue: { getMobileDevice: () => (specialOffersEnabled === null ? EMPTY : of({ specialOffersEnabled })) },
      },
      {
        provide: AccountService,
        useValue: { getUser: () => of({ email: 'ann@example.org' }), getIterableJWT: getToken },
      },
    ],
  });
  // The fake sources deliver synchronously, so the store has finished its initialization when it
  // is returned.
  return TestBed.inject(IterableStore);
}

/** Lets what was started send its request, and answers it. */
async function answer(path: string, body: unknown, status = 200): Promise<void> {
  // The request is sent only after the promises around the token have settled; advancing by 0 ms
  // lets them run without moving the clock.
  await vi.advanceTimersByTimeAsync(0);
  // Fails when there is no such request and also when there are two.
  const request = TestBed.inject(HttpTestingController).expectOne(({ url }) => url === API + path);
  request.flush(body as object, { status, statusText: 'x' });
  // Gives the store time to take in the answer before the test looks at it.
  await vi.advanceTimersByTimeAsync(0);
}

it.each([
  ['in a browser', false, true],
  ['on a phone without special offers', true, false],
])('asks for no messages %s', async (_where, isWebView, specialOffers) => {
  const store = start(isWebView, specialOffers);
  await store.fetchMessages();
  expect([store.initialized(), store.enabled()]).toEqual([true, false]);
  // Fails if any request was sent and left unanswered.
  TestBed.inject(HttpTestingController).verify();
});

it('shows one large message in each pause, the older one first', async () => {
  const store = start();
  // Has no HTML. Its createdAt of 0 would put it first if it were not filtered out.
  const data = { messageId: 'data', createdAt: 0, content: {} };
  const messages = [message('new', 3), message('banner', 2, 'banner'), message('old', 1), data];
  void store.fetchMessages();
  await answer('/inApp/web/getMessages', { inAppMessages: messages });
  // Of the large messages, the one created at 1 comes before the one created at 3; the banner is
  // picked separately.
  expect([store.nextOverlay()?.messageId, store.nextBanner()?.messageId]).toEqual(['old', 'banner']);

  vi.spyOn(console, 'error').mockReturnValue();
  void store.trackInAppConsume('old');
  await answer('/events/inAppConsume', {}, 500);
  // A failed report leaves the message in place and starts no pause.
  expect(store.nextOverlay()?.messageId).toBe('old');

  void store.trackInAppConsume('old');
  await answer('/events/inAppConsume', {});
  // The message 'new' is still in the store, but the pause has begun.
  expect(store.nextOverlay()).toBeUndefined();
  expect(localStorage.getItem('iterable-last-overlay-consumed-timestamp')).toBe(String(Date.now()));

  // Exactly the pause outside production, at whose end a message is allowed again. The clock is
  // not a signal, so it takes the fetched messages to make nextOverlay compute anew.
  vi.advanceTimersByTime(30_000);
  void store.fetchMessages();
  await answer('/inApp/web/getMessages', { inAppMessages: messages.slice(0, 2) });
  expect(store.nextOverlay()?.messageId).toBe('new');
});

it('lets a closed banner hold back large messages until the next reload only', async () => {
  const store = start();
  void store.trackInAppConsume('banner', false);
  await answer('/events/inAppConsume', {});
  expect(store.lastOverlayConsumedTimestamp()).toBe(Date.now());
  // The pause is in the store's state alone, so a reload would not find it.
  expect(localStorage.getItem('iterable-last-overlay-consumed-timestamp')).toBeNull();
});

it.each([
  [59, 2],
  [61, 1],
])('asks for a new token when the old one has %d s left: %d requests', async (seconds, requests) => {
  const store = start(true, true, seconds);
  for (let count = 0; count < 2; count++) {
    void store.trackInAppOpen('m');
    await answer('/events/trackInAppOpen', {});
  }
  expect(getToken).toHaveBeenCalledTimes(requests);
});

it('tells that a message was closed and that it is done with under one new token', async () => {
  const store = start();
  // Both calls start before a token is there, so the second has to join the renewal begun by the
  // first.
  void store.trackInAppMessageClose('m');
  void store.trackInAppConsume('m');
  await answer('/events/trackInAppClose', {});
  await answer('/events/inAppConsume', {});
  expect(getToken).toHaveBeenCalledTimes(1);
});

it('leaves the subscription as it was when the change fails', async () => {
  const store = start();
  vi.spyOn(console, 'error').mockReturnValue();
  const change = store.setUserInAppChannelSubscription(false);
  // The expectation is attached before the error arrives; otherwise the rejection would have no
  // handler for a moment.
  const outcome = expect(change).rejects.toMatchObject({ status: 500 });
  await answer('/users/updateSubscriptions', {}, 500);
  await outcome;
  expect(store.enabled()).toBe(true);
});

it('subscribes the user although the phone was unknown at the start', async () => {
  // The phone's record ends without a value: the store counts as initialized but not enabled, and
  // the service gets no e-mail address.
  const store = start(true, null);
  expect([store.initialized(), store.enabled()]).toEqual([true, false]);
  void store.setUserInAppChannelSubscription(true);
  await vi.advanceTimersByTimeAsync(0);
  const { request } = TestBed.inject(HttpTestingController).match(() => true)[0];
  // The address was fetched from the account while the token was being renewed.
  expect(request.body).toMatchObject({ email: 'ann@example.org' });
});
