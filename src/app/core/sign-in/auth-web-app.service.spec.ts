/*
 * Checks how the web app keeps its token: renewal, repeated requests, other tabs, sign-out and
 * pages that the browser brings back. The real interceptors and services run against a fake HTTP
 * backend and a fake clock, so a test moves time by hand and answers each request itself. Another
 * tab is played by writing to the local storage and, where the test needs it, sending the storage
 * event, which browsers do not send to the window that wrote. Every test begins with setUp(),
 * which signs in a resident with the refresh token r1.
 */
import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRouteSnapshot, RouterStateSnapshot, provideRouter } from '@angular/router';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { homeSetupDraft } from '../home-setup/home-setup-draft';
import { pendingInvitation } from '../stored-items/pending-invitation';
import { INTERCEPTORS } from '../http/interceptors';
import { ErrorModalService } from '../http/error-modal.service';
import { AuthWebAppService } from './auth-web-app.service';
import { AuthService, tokenRefused } from './auth.service';
import { OAuthService } from './oauth.service';
import { TokenStorageService } from './token-storage.service';

const encode = (value: object): string => btoa(JSON.stringify(value));
/**
 * Has the three parts of a JWT, of which only the middle one matters here. The serial makes two
 * tokens of the same user and home differ, as after a renewal.
 */
const accessToken = (sub: string, home: number, serial = 0): string =>
  `${encode({})}.${encode({ sub, serial, kivo_homes: [{ id: home }] })}.x`;
/**
 * Stores no end of validity; the test of an expired token writes its own entry.
 */
const store = (token: string, refreshToken: string): void =>
  localStorage.setItem(
    TokenStorageService.TOKEN_KEY,
    JSON.stringify({ access_token: token, refresh_token: refreshToken }),
  );
/**
 * The new refresh token r2 tells a renewed entry from the first one, r1. The token lasts 3600
 * seconds.
 */
const reply = (token: string): object => ({ access_token: token, refresh_token: 'r2', expires_in: 3600 });

/** What a phone app has left in the tab. */
let session: object | undefined;
// One test sets the session, and the next must not inherit it.
beforeEach(() => (session = undefined));

function setUp() {
  // Comes before the services are created, so that their timers run on the fake clock too.
  vi.useFakeTimers();
  const showHttpErrorModal = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      provideHttpClient(withInterceptors(INTERCEPTORS)),
      provideHttpClientTesting(),
      { provide: AuthService, useClass: AuthWebAppService },
      { provide: WebViewService, useValue: { getSessionData: () => session } },
      { provide: ErrorModalService, useValue: { showHttpErrorModal } },
    ],
  });
  // The token has to be stored before the service starts, which then finds a signed-in resident.
  store(accessToken('ann', 7), 'r1');
  const auth = TestBed.inject(AuthService);
  void auth.canActivate({} as ActivatedRouteSnapshot, { url: '/main/home' } as RouterStateSnapshot);
  const backend = TestBed.inject(HttpTestingController);
  /** The one request under way to this address, after all that is due has run. */
  const next = async (path: string) => {
    // Advancing by nothing still runs pending promises and timers that are due, so a request that
    // follows from an earlier answer has been sent by now.
    await vi.advanceTimersByTimeAsync(0);
    return backend.expectOne(({ url }) => url.endsWith(path));
  };
  // Sends a request as a screen would, through the interceptors, and records what the caller gets
  // to see.
  const ask = () => {
    const caller = { next: vi.fn(), error: vi.fn() };
    TestBed.inject(HttpClient).get('/api/plexa/v2/me').subscribe(caller);
    return caller;
  };
  return { auth, backend, next, ask, showHttpErrorModal };
}

/**
 * An error event in place of an answer reaches the caller as status 0, as when there is no
 * network.
 */
const offline = new ProgressEvent('error');
const refusal = { status: 401, statusText: 'Unauthorized' };

it('gets its token when the network is back, and lets nobody wait longer than half a minute', async () => {
  const { next, ask, backend, showHttpErrorModal } = setUp();
  const early = ask();
  (await next('/me')).flush('', refusal);
  // Each failure is followed by a new attempt; expectOne in next() fails if none, or more than
  // one, is under way after the pause.
  for (const pause of [1000, 2000, 0]) {
    (await next('/token')).error(offline);
    await vi.advanceTimersByTimeAsync(pause);
  }
  await vi.advanceTimersByTimeAsync(1000);
  (await next('/token')).flush('', { status: 504, statusText: 'Gateway Timeout' });
  // With the 1, 2 and 1 seconds before, this makes 31 seconds since the refusal, just past the
  // half minute.
  await vi.advanceTimersByTimeAsync(27_000);
  expect(early.error).toHaveBeenCalledWith(expect.objectContaining({ status: 0 }));
  expect(showHttpErrorModal).not.toHaveBeenCalled();

  const late = ask();
  // The browser reports the network, and the renewal need not sit out its pause.
  window.dispatchEvent(new Event('online'));
  const fresh = accessToken('ann', 7, 1);
  // Unlike expectOne, match accepts any number of requests, so the test does not depend on how
  // many attempts are open.
  for (const request of backend.match(({ url }) => url.endsWith('/token'))) request.flush(reply(fresh));
  await vi.advanceTimersByTimeAsync(0);
  const again = await next('/me');
  expect(again.request.headers.get('Authorization')).toBe(`Bearer ${fresh}`);
  again.flush({});
  expect(late.next).toHaveBeenCalled();
});

it('renews an ended token once, however late one of the requests is refused', async () => {
  const { next, ask, backend } = setUp();
  const callers = [ask(), ask()];
  const requests = () => backend.match(({ url }) => url.endsWith('/me'));
  // match also takes the requests off the list, so the next call of requests() returns only the
  // repeated ones.
  const [early, late] = requests();
  early.flush('', refusal);
  (await next('/token')).flush(reply(accessToken('ann', 7, 1)));
  await vi.advanceTimersByTimeAsync(2000);
  // This request left with the old token, but its refusal arrives two seconds after the renewal.
  // It must be repeated with the new token; if it asked for another one, its caller would get no
  // answer below.
  late.flush('', refusal);
  for (const repeated of requests()) repeated.flush({});
  for (const { next: answered } of callers) expect(answered).toHaveBeenCalled();
});

it('keeps a new token that one of several servers refuses', async () => {
  const { next, ask } = setUp();
  ask();
  (await next('/me')).flush('', refusal);
  (await next('/token')).flush(reply(accessToken('ann', 7, 1)));
  (await next('/me')).flush({});
  await vi.advanceTimersByTimeAsync(2000);
  const { next: answered } = ask();
  // This time the token just renewed is refused. The same request follows directly, with no call
  // to /token in between.
  (await next('/me')).flush('', refusal);
  (await next('/me')).flush({});
  expect(answered).toHaveBeenCalled();
});

it.each<[string, () => void]>([
  [
    'another tab has renewed its token meanwhile',
    () => {
      store(accessToken('ann', 7, 1), 'r2');
      window.dispatchEvent(new StorageEvent('storage', { key: TokenStorageService.TOKEN_KEY }));
    },
  ],
  ['a new token was refused just before the page was reloaded', () => tokenRefused.set(Date.now())],
])('sends a refused request once more, without a renewal, when %s', async (_, happen) => {
  const { next, ask } = setUp();
  const { next: answered } = ask();
  const refused = await next('/me');
  // Has to happen between the sending and the refusal, so that the request still carries the token
  // from before.
  happen();
  refused.flush('', refusal);
  // If a renewal had been started, the repeated request would still be waiting for it and next()
  // would fail.
  (await next('/me')).flush({});
  expect(answered).toHaveBeenCalled();
});

it('renews its token although the storage takes nothing more', async () => {
  const { auth, next } = setUp();
  // Set up only now, because setUp() itself has to store the first token.
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('The storage is full.', 'QuotaExceededError');
  });
  auth.refreshToken('AUTOMATIC_REFRESH').subscribe();
  expect((await next('/token')).request.body.get('refresh_token')).toBe('r1');
});

// The token lasts 3600 seconds, so the renewal is due after 3590: nothing may be sent after 3589,
// and one second later the request must be there.
it('renews its token ten seconds before that ends, with the refresh token that came along', async () => {
  const { auth, next, backend } = setUp();
  auth.refreshToken('INTERCEPTOR').subscribe();
  (await next('/token')).flush(reply(accessToken('ann', 7, 1)));
  await vi.advanceTimersByTimeAsync(3_589_000);
  backend.expectNone(({ url }) => url.endsWith('/token'));
  await vi.advanceTimersByTimeAsync(1000);
  expect((await next('/token')).request.body.get('refresh_token')).toBe('r2');
});

it.each([
  ['takes over a newer token of the same user', accessToken('ann', 7, 1), false],
  ['starts anew for another user', accessToken('ben', 7), true],
  ['starts anew for another home', accessToken('ann', 8), true],
])('%s that another tab has stored', async (_, token, isNew) => {
  // Replaces the real navigation, which would take the test page away.
  const leave = vi.spyOn(ReloadService, 'hrefReload').mockReturnValue();
  const { next, ask } = setUp();
  // Drafts that belong to the resident at hand; they must not pass to somebody else.
  for (const { key } of [homeSetupDraft, pendingInvitation]) sessionStorage.setItem(key, '{}');
  store(token, 'r2');
  window.dispatchEvent(new StorageEvent('storage', { key: TokenStorageService.TOKEN_KEY }));
  ask();
  const used = (await next('/me')).request.headers.get('Authorization');
  // After a change of user or home, requests of this page must not carry the other token.
  expect(used === `Bearer ${token}`).toBe(!isNew);
  expect(leave.mock.calls).toEqual(isNew ? [['SIGNED_IN_ELSEWHERE', 'main/home']] : []);
  // The draft is read as parsed JSON and the invitation as plain text, hence {} beside '{}'.
  expect([homeSetupDraft.get(), pendingInvitation.get()]).toEqual(isNew ? [undefined, undefined] : [{}, '{}']);
});

it('does not sign in again with a token that arrives after the sign-out', async () => {
  const reload = vi.spyOn(ReloadService, 'reload').mockReturnValue();
  const { auth, next } = setUp();
  auth.refreshToken('INTERCEPTOR').subscribe({ error: () => undefined });
  const refresh = await next('/token');
  // The sign-out comes while the renewal is under way, and its answer arrives only afterwards.
  auth.endSession();
  localStorage.clear();
  refresh.flush(reply(accessToken('ann', 7, 1)));
  await vi.advanceTimersByTimeAsync(0);
  expect(localStorage.getItem(TokenStorageService.TOKEN_KEY)).toBeNull();
  expect(reload).not.toHaveBeenCalled();
});

it('leaves the token of somebody who has signed in elsewhere while it was refreshing', async () => {
  vi.spyOn(ReloadService, 'hrefReload').mockReturnValue();
  const { auth, next } = setUp();
  auth.refreshToken('INTERCEPTOR').subscribe({ error: () => undefined });
  const refresh = await next('/token');
  // No storage event is sent, so the service has to notice the other entry when the answer comes,
  // before it stores its own.
  store(accessToken('ben', 8), 'r3');
  refresh.flush(reply(accessToken('ann', 7, 1)));
  await vi.advanceTimersByTimeAsync(0);
  expect(TestBed.inject(TokenStorageService).loadRefreshToken()).toBe('r3');
});

it('starts anew when its own refresh brings a token of another home', async () => {
  const leave = vi.spyOn(ReloadService, 'hrefReload').mockReturnValue();
  const { auth, next, ask, backend } = setUp();
  auth.refreshToken('INTERCEPTOR').subscribe({ error: () => undefined });
  // Same user, but home 8 instead of 7, and this time from the page's own renewal.
  (await next('/token')).flush(reply(accessToken('ann', 8)));
  await vi.advanceTimersByTimeAsync(0);
  expect(leave.mock.calls).toEqual([['SIGNED_IN_ELSEWHERE', 'main/home']]);
  ask();
  await vi.advanceTimersByTimeAsync(0);
  // What the page shows belongs to the old home, so it sends no more requests while it is about to
  // leave.
  backend.expectNone(({ url }) => url.endsWith('/me'));
});

it('refreshes what another tab has stored, too, when that has expired meanwhile', async () => {
  const { auth, next } = setUp();
  // The end of validity lies in 1970, so the stored token is newer than the page's own and yet of
  // no use.
  const [access_token, expires_at] = [accessToken('ann', 7, 1), new Date(0).toISOString()];
  localStorage.setItem(
    TokenStorageService.TOKEN_KEY,
    JSON.stringify({ access_token, refresh_token: 'r2', expires_at }),
  );
  auth.refreshToken('INTERCEPTOR').subscribe({ error: () => undefined });
  // Sending r2 shows that the refresh token was read from the storage and not remembered from the
  // start, which would be r1.
  expect((await next('/token')).request.body.get('refresh_token')).toBe('r2');
});

it('stores a new token however late it comes, and does not reload before', async () => {
  const { auth, next, backend } = setUp();
  const waiting = vi.fn();
  auth.refreshToken('INTERCEPTOR').subscribe({ error: waiting });
  const refresh = await next('/token');
  // The real method runs here. An address that differs only in its hash moves the page without
  // unloading it, so the test can see when it happens.
  ReloadService.hrefReload('TEST', '#left');
  onTestFinished(() => history.replaceState(null, '', location.pathname));
  // After 200 seconds the caller has been given an error, but the request goes on and no second
  // one starts. The answer could still hold the only valid refresh token, so leaving has to wait
  // as well.
  await vi.advanceTimersByTimeAsync(200_000);
  expect(waiting).toHaveBeenCalled();
  backend.expectNone(({ url }) => url.endsWith('/token'));
  expect(location.hash).toBe('');
  refresh.flush(reply(accessToken('ann', 7, 1)));
  await vi.advanceTimersByTimeAsync(0);
  expect([TestBed.inject(TokenStorageService).loadRefreshToken(), location.hash]).toEqual(['r2', '#left']);
});

it('asks again when the login service never answers', async () => {
  const { auth, next } = setUp();
  auth.refreshToken('INTERCEPTOR').subscribe({ error: () => undefined });
  const lost = await next('/token');
  // After five minutes the request is given up, and a new one takes its place.
  await vi.advanceTimersByTimeAsync(5 * 60_000);
  expect(lost.cancelled).toBe(true);
  await next('/token');
});

it('does not go on showing a home until its token comes when somebody else has signed in in another tab', async () => {
  const { auth, next } = setUp();
  auth.refreshToken('INTERCEPTOR').subscribe({ error: () => undefined });
  await next('/token');
  const isAwaited = vi.fn();
  // Notes at the moment of the call whether leaving would still wait for the renewal under way.
  // One call with false means that the page leaves at once.
  vi.spyOn(ReloadService, 'hrefReload').mockImplementation(() => isAwaited(!!ReloadService.awaited));
  store(accessToken('ben', 7), 'r2');
  window.dispatchEvent(new StorageEvent('storage', { key: TokenStorageService.TOKEN_KEY }));
  expect(isAwaited.mock.calls).toEqual([[false]]);
});

it('does not wait for ever for a tab that was frozen while it refreshed', async () => {
  // A lock that is never granted: the promise settles only when the caller gives up through its
  // signal.
  const request = (_name: string, { signal }: { signal: AbortSignal }) =>
    new Promise((_resolve, reject) => signal.addEventListener('abort', () => reject(signal.reason as Error)));
  Object.defineProperty(navigator, 'locks', { value: { request }, configurable: true });
  // Deleting the property that was set on the object brings back the browser's own locks from the
  // prototype.
  onTestFinished(() => void Reflect.deleteProperty(navigator, 'locks'));
  const { auth, next, backend } = setUp();
  auth.refreshToken('INTERCEPTOR').subscribe({ error: () => undefined });
  // 299 seconds pass without a request and one more makes five minutes, after which the renewal
  // starts without the lock.
  await vi.advanceTimersByTimeAsync(299_000);
  backend.expectNone(({ url }) => url.endsWith('/token'));
  await vi.advanceTimersByTimeAsync(1000);
  await next('/token');
});

it.each<[string, () => void]>([
  ['signed out in another tab', () => localStorage.clear()],
  ['given way to another one in another tab', () => store(accessToken('ben', 7), 'r2')],
])('does not show the home of a resident who has %s when the browser brings the page back', (_, change) => {
  const leave = vi.spyOn(ReloadService, 'hrefReload').mockReturnValue();
  onTestFinished(() => void (document.body.hidden = false));
  setUp();
  // No storage event is sent, so the check has to happen when the page is shown again.
  change();
  // The persisted flag says that the page comes from the back-forward cache, with everything it
  // showed before.
  window.dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
  // Leaving takes a moment, so the body is hidden until then.
  expect([leave.mock.calls.length, document.body.hidden]).toEqual([1, true]);
});

it('follows a sign-out in another window, once that has reached the login service', async () => {
  const reload = vi.spyOn(ReloadService, 'reload').mockReturnValue();
  setUp();
  localStorage.clear();
  window.dispatchEvent(new StorageEvent('storage', { key: TokenStorageService.TOKEN_KEY }));
  // Ten seconds are too early and fifteen are enough: the other window needs time to end the
  // session at the login service first.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(reload).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(5000);
  expect(reload).toHaveBeenCalledOnce();
});

it('goes back once to the phone page that the tab has dropped off, then to the login', () => {
  // The replacement leaves the same kind of trace in the session storage as a reload, by which the
  // second attempt knows that going back was already tried.
  const goBack = vi
    .spyOn(ReloadService, 'hrefReload')
    .mockImplementation((reason) => sessionStorage.setItem(ReloadService.RELOAD_ORIGIN_KEY, `HREF_${reason}`));
  vi.spyOn(console, 'warn').mockReturnValue();
  const { auth } = setUp();
  const signIn = vi.spyOn(TestBed.inject(OAuthService), 'signIn').mockResolvedValue();
  // Set after setUp(), whose own call of the guard must still find an ordinary tab.
  session = { os: 'ANDROID', url: 'web-view/home?os=ANDROID' };
  localStorage.clear();
  // Calls so far of going back and of signing in: the first attempt goes back, the second signs in
  // and does not go back again.
  for (const expected of [
    [1, 0],
    [1, 1],
  ]) {
    void auth.canActivate({} as ActivatedRouteSnapshot, { url: '/main/home' } as RouterStateSnapshot);
    expect([goBack.mock.calls.length, signIn.mock.calls.length]).toEqual(expected);
  }
});
