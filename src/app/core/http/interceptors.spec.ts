import { HttpClient, HttpContext, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, NEVER, Observable, defer, filter, of } from 'rxjs';
import { AccountService } from '../account/account.service';
import { ValtryDataApiService } from '../energy/valtry-data-api.service';
import { HomeService } from '../home/home.service';
import { NewMobileDevice } from '../mobile-devices/mobile-device';
import { MobileDeviceApiService } from '../mobile-devices/mobile-device-api.service';
import { SettingsApiService } from '../people/settings-api.service';
import { AuthService } from '../sign-in/auth.service';
import { OAuthService } from '../sign-in/oauth.service';
import { GraphqlClient, graphql } from './graphql-client.service';
import {
  bearerTokenInterceptor,
  deadlineInterceptor,
  refreshOn401Interceptor,
  status0RetryInterceptor,
} from './interceptors';
import { CREATES } from './request-context';

/** The clients of home 7, over a backend that the test plays. */
function provideClients(): void {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptors([status0RetryInterceptor])),
      provideHttpClientTesting(),
      { provide: AccountService, useValue: { homeId: 7 } },
      { provide: AuthService, useValue: {} },
    ],
  });
}

it.each([
  ['is asked for again after 1 s and 2 s', false, [0, 1000, 2000]],
  ['is left alone when it may have created something', true, [0]],
])('a request without an answer %s', async (_, creates, pauses) => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({
    providers: [provideHttpClient(withInterceptors([status0RetryInterceptor])), provideHttpClientTesting()],
  });
  const failed = vi.fn();
  const context = new HttpContext().set(CREATES, creates);
  TestBed.inject(HttpClient).post('/rooms', {}, { context }).subscribe({ error: failed });
  const backend = TestBed.inject(HttpTestingController);
  for (const pause of pauses) {
    expect(failed).not.toHaveBeenCalled();
    if (pause) {
      await vi.advanceTimersByTimeAsync(pause - 1);
      backend.expectNone('/rooms');
      await vi.advanceTimersByTimeAsync(1);
    }
    backend.expectOne('/rooms').error(new ProgressEvent('error'));
  }
  expect(failed).toHaveBeenCalledWith(expect.objectContaining({ status: 0 }));
});

it.each<[string, () => Observable<unknown>]>([
  ['home', () => TestBed.inject(HomeService).createHome({})],
  ['invitation', () => TestBed.inject(SettingsApiService).sendInvitation('ben@example.org')],
  ['phone', () => TestBed.inject(MobileDeviceApiService).createMobileDevice({} as NewMobileDevice)],
  ['meter reading', () => TestBed.inject(ValtryDataApiService).saveMeterReading('2025-03-01', 12)],
])('a lost answer leaves nobody with a second %s', async (_, create) => {
  vi.useFakeTimers();
  provideClients();
  create().subscribe({ error: () => undefined });
  const backend = TestBed.inject(HttpTestingController);
  backend.expectOne(({ method }) => method === 'POST').error(new ProgressEvent('error'));
  await vi.advanceTimersByTimeAsync(3000);
  backend.expectNone(() => true);
});

it('a change that was made offline goes out when the network is back', async () => {
  vi.useFakeTimers();
  const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  TestBed.configureTestingModule({
    providers: [provideHttpClient(withInterceptors([status0RetryInterceptor])), provideHttpClientTesting()],
  });
  const done = vi.fn();
  TestBed.inject(HttpClient).put('/overlay', {}).subscribe(done);
  const backend = TestBed.inject(HttpTestingController);
  backend.expectOne('/overlay').error(new ProgressEvent('error'));
  await vi.advanceTimersByTimeAsync(20_000);
  backend.expectNone('/overlay');
  onLine.mockReturnValue(true);
  window.dispatchEvent(new Event('online'));
  await vi.advanceTimersByTimeAsync(500);
  backend.expectOne('/overlay').flush(null);
  expect(done).toHaveBeenCalled();
});

it('a change of last night does not go out when the phone wakes in the morning', async () => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({
    providers: [provideHttpClient(withInterceptors([status0RetryInterceptor])), provideHttpClientTesting()],
  });
  const failed = vi.fn();
  TestBed.inject(HttpClient).put('/overlay', {}).subscribe({ error: failed });
  vi.setSystemTime(Date.now() + 8 * 3_600_000);
  TestBed.inject(HttpTestingController).expectOne('/overlay').error(new ProgressEvent('error'));
  await vi.advanceTimersByTimeAsync(1000);
  TestBed.inject(HttpTestingController).expectNone('/overlay');
  expect(failed).toHaveBeenCalled();
});

it('a request ends after a minute without an answer, but not because the device slept', async () => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({
    providers: [provideHttpClient(withInterceptors([deadlineInterceptor])), provideHttpClientTesting()],
  });
  const failed = vi.fn();
  TestBed.inject(HttpClient).get('/rooms').subscribe({ error: failed });
  vi.setSystemTime(Date.now() + 8 * 3_600_000);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(failed).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(failed).toHaveBeenCalled();
});

it('a change that has been replaced meanwhile is not sent again', async () => {
  vi.useFakeTimers();
  provideClients();
  const home = TestBed.inject(HomeService);
  home.lockHomePresence('AWAY').subscribe();
  home.lockHomePresence('HOME').subscribe();
  const backend = TestBed.inject(HttpTestingController);
  backend.expectOne(({ method }) => method === 'PUT').error(new ProgressEvent('error'));
  await vi.advanceTimersByTimeAsync(1000);
  expect(backend.expectOne(({ method }) => method === 'PUT').request.body).toEqual({ homePresence: 'HOME' });
});

it.each<[string, () => Observable<unknown>, string[]]>([
  ['the name of the account', () => TestBed.inject(AccountService).updateAccountDetails({}), ['old', 'new']],
  ['the deletion of the account', () => TestBed.inject(SettingsApiService).deleteUser(), ['old', 'new']],
  ['the support staff', () => TestBed.inject(OAuthService).getBackendToken(7, 'own'), ['own']],
])('a refused request for %s gets a new token, unless it brings its own', (_, send, tokens) => {
  const token = new BehaviorSubject('');
  const getAccessToken = () => token.pipe(filter(Boolean));
  const refreshToken = () => defer(() => of(token.next('new')));
  const [hasNewToken, isPausing] = [() => false, () => false];
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptors([refreshOn401Interceptor, bearerTokenInterceptor])),
      provideHttpClientTesting(),
      {
        provide: AuthService,
        useValue: { accessToken$: NEVER, getAccessToken, refreshToken, hasNewToken, isPausing },
      },
    ],
  });
  const failed = vi.fn();
  send().subscribe({ error: failed });
  // A token that is being renewed is waited for.
  token.next('old');
  for (const one of tokens) {
    const sent = TestBed.inject(HttpTestingController).expectOne(({ url }) => url.includes('/api/'));
    expect(sent.request.headers.get('Authorization')).toBe(`Bearer ${one}`);
    sent.flush(null, { status: 401, statusText: 'refused' });
  }
  expect(failed).toHaveBeenCalledOnce();
});

it('a question to a GraphQL backend does not wait for the network', async () => {
  vi.useFakeTimers();
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  TestBed.configureTestingModule({
    providers: [provideHttpClient(withInterceptors([status0RetryInterceptor])), provideHttpClientTesting()],
  });
  const failed = vi.fn();
  TestBed.inject(GraphqlClient).send('crumbo', graphql('query Home { home }'), {}).subscribe({ error: failed });
  for (const pause of [1000, 2000, 0]) {
    TestBed.inject(HttpTestingController)
      .expectOne(() => true)
      .error(new ProgressEvent('error'));
    await vi.advanceTimersByTimeAsync(pause);
  }
  expect(failed).toHaveBeenCalled();
});
