import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { IS_WEBVIEW } from '../../base/is-webview';
import { providePhone } from '../../host/provide-phone';
import { FakeHost } from '../../../testing/fake-host';
import { ErrorModalService } from '../http/error-modal.service';
import { AuthWebViewService } from './auth-web-view.service';
import { TokenStorageService } from './token-storage.service';

const encode = (value: object): string => btoa(JSON.stringify(value));
const accessToken = (serial: number): string => `x.${encode({ sub: 'ann', serial, kivo_homes: [{ id: 7 }] })}.x`;
const store = (serial: number): void =>
  localStorage.setItem(
    TokenStorageService.TOKEN_KEY,
    JSON.stringify({ access_token: accessToken(serial), refresh_token: `r${serial}` }),
  );

/** A web view that has started with the stored token, in a phone app that renews it as the test says. */
async function setUp(renew: () => unknown) {
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  const host = new FakeHost();
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: IS_WEBVIEW, useValue: true },
      providePhone(),
      { provide: ErrorModalService, useValue: { showHttpErrorModal: vi.fn() } },
      AuthWebViewService,
    ],
  });
  store(1);
  host.answers['renewAccessToken'] = () => ({ success: false });
  const auth = TestBed.inject(AuthWebViewService);
  auth.initGuard();
  auth.canActivate().subscribe();
  await vi.advanceTimersByTimeAsync(2000);
  host.answers['renewAccessToken'] = renew;
  const got = vi.fn();
  auth.refreshToken('INTERCEPTOR').subscribe({ next: got, error: () => undefined });
  return { auth, got };
}

it('asks the phone app again when the promised token does not come', async () => {
  let asked = 0;
  const { auth } = await setUp(() => ({ success: true, payload: ++asked > 1 ? { accessToken: accessToken(2) } : {} }));
  await vi.advanceTimersByTimeAsync(32_000);
  const later = vi.fn();
  auth.getAccessToken().subscribe(later);
  expect(later).toHaveBeenCalledWith(accessToken(2));
});

it('takes the token that another web view has just refreshed', async () => {
  const { got } = await setUp(() => {
    store(2);
    return { success: false };
  });
  await vi.advanceTimersByTimeAsync(0);
  TestBed.inject(HttpTestingController).expectNone(() => true);
  expect(got).toHaveBeenCalledWith(accessToken(2));
});
