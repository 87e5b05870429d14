import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { IS_WEBVIEW } from '../../base/is-webview';
import { WebViewService } from '../../host/bridge/web-view.service';
import { providePhone } from '../../host/provide-phone';
import { FakeHost } from '../../../testing/fake-host';
import { ErrorModalService } from '../http/error-modal.service';
import { AuthWebViewService } from './auth-web-view.service';
import { RefreshOrigin } from './auth.service';
import { TokenStorageService } from './token-storage.service';

const encode = (value: object): string => btoa(JSON.stringify(value));
const accessToken = (serial: number, id = 7): string => `x.${encode({ sub: 'ann', serial, kivo_homes: [{ id }] })}.x`;
const store = (serial: number): void =>
  localStorage.setItem(
    TokenStorageService.TOKEN_KEY,
    JSON.stringify({ access_token: accessToken(serial), refresh_token: `r${serial}` }),
  );

const showHttpErrorModal = vi.fn();

function providePhoneApp(): FakeHost {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockReturnValue();
  const host = new FakeHost();
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: IS_WEBVIEW, useValue: true },
      providePhone(),
      { provide: ErrorModalService, useValue: { showHttpErrorModal } },
      AuthWebViewService,
    ],
  });
  return host;
}

/** A web view that has started with the stored token. Now that token is refused, and the phone app is asked. */
async function setUp(answer: (host: FakeHost) => Promise<boolean>, origin: RefreshOrigin = 'INTERCEPTOR') {
  const host = providePhoneApp();
  store(1);
  const renewals = vi.spyOn(TestBed.inject(WebViewService), 'renewAccessToken').mockResolvedValue(false);
  const auth = TestBed.inject(AuthWebViewService);
  auth.initGuard();
  auth.canActivate().subscribe();
  await vi.advanceTimersByTimeAsync(2000);
  renewals.mockImplementation(() => answer(host));
  auth.refreshToken(origin).subscribe({ error: () => undefined });
  await vi.advanceTimersByTimeAsync(0);
  const got = vi.fn();
  auth.accessToken$.subscribe(got);
  return { got, backend: TestBed.inject(HttpTestingController) };
}

it('asks the phone app again when the promised token does not come', async () => {
  let asked = 0;
  const { got } = await setUp(async (host) => {
    if (++asked > 1) host.push('onNewAccessToken', { accessToken: accessToken(2) });
    return true;
  });
  await vi.advanceTimersByTimeAsync(32_000);
  expect(got).toHaveBeenLastCalledWith(accessToken(2));
});

it('uses the stored refresh token when the phone app does not answer', async () => {
  const { backend } = await setUp(() => new Promise(() => undefined));
  await vi.advanceTimersByTimeAsync(25_000);
  expect(backend.expectOne(({ url }) => url.endsWith('/token')).request.body.get('refresh_token')).toBe('r1');
});

it('keeps the session when the phone app has given a token before the stored one is refused', async () => {
  const reload = vi.spyOn(ReloadService, 'reload').mockReturnValue();
  const phone: FakeHost[] = [];
  const { got, backend } = await setUp(async (host) => {
    phone.push(host);
    return false;
  });
  const refresh = backend.expectOne(({ url }) => url.endsWith('/token'));
  phone[0].push('onNewAccessToken', { accessToken: accessToken(2) });
  refresh.flush({ error: 'invalid_grant' }, { status: 400, statusText: 'Bad Request' });
  await vi.advanceTimersByTimeAsync(0);
  expect(reload).not.toHaveBeenCalled();
  expect(got).toHaveBeenLastCalledWith(accessToken(2));
});

it('takes the token that another web view has just refreshed', async () => {
  const { got, backend } = await setUp(async () => {
    store(2);
    return false;
  });
  backend.expectNone(() => true);
  expect(got).toHaveBeenLastCalledWith(accessToken(2));
});

it('starts anew for another home, but only once when the phone app begins each page with the old token', async () => {
  const reload = vi.spyOn(ReloadService, 'reload').mockReturnValue();
  const tellOfMove = async (host: FakeHost): Promise<boolean> => {
    host.push('onNewAccessToken', { accessToken: accessToken(2, 17) });
    return true;
  };
  await setUp(tellOfMove);
  expect(reload).toHaveBeenCalledTimes(1);
  TestBed.resetTestingModule();
  const { got } = await setUp(tellOfMove);
  expect(reload).toHaveBeenCalledTimes(1);
  expect(got).toHaveBeenLastCalledWith(accessToken(2, 17));
});

it.each([
  ['stays when a token lacks the home by mistake', 'INTERCEPTOR', 0],
  ['leads to the home setup when the home has refused the user', 'HOME_REFUSED', 1],
] as const)('%s', async (_, origin, times) => {
  const leave = vi.spyOn(ReloadService, 'hrefReload').mockReturnValue();
  const homeless = `x.${encode({ sub: 'ann', kivo_homes: [] })}.x`;
  await setUp(async (host) => {
    host.push('onNewAccessToken', { accessToken: homeless });
    return true;
  }, origin);
  expect(leave).toHaveBeenCalledTimes(times);
});

it('opens the page when a phone that was offline at its start has a token, however late', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const host = providePhoneApp();
  let isOnline = false;
  vi.spyOn(TestBed.inject(WebViewService), 'renewAccessToken').mockImplementation(async () => {
    if (isOnline) host.push('onNewAccessToken', { accessToken: accessToken(1) });
    return isOnline;
  });
  const auth = TestBed.inject(AuthWebViewService);
  auth.initGuard();
  const mayOpen = vi.fn();
  auth.canActivate().subscribe(mayOpen);
  await vi.advanceTimersByTimeAsync(40_000);
  expect([mayOpen.mock.calls.length, showHttpErrorModal.mock.calls.length]).toEqual([0, 1]);
  isOnline = true;
  window.dispatchEvent(new Event('online'));
  await vi.advanceTimersByTimeAsync(0);
  expect(mayOpen).toHaveBeenCalledWith(true);
});
