/*
 * Follows one report from the reporting service to the HTTP request, for a known user, a
 * remembered one and none. The account is a stub, the clock is fake, and the request stays open
 * until the test answers it.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NEVER, Observable, of, throwError } from 'rxjs';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { AccountService } from '../../core/account/account.service';
import { Resident } from '../../core/account/resident';
import { KibanaLogSenderService } from './kibana-log-sender.service';

const ANN = Resident.withHome('1', 'ann@example.org', 7, 'Ann');
/**
 * Without a home the key is still expected, as null, which differs from the case with no user at
 * all.
 */
const BEN = Resident.noHome('2', 'ben@example.org', 'Ben');

it.each<[string, Observable<Resident>, Resident | undefined, object]>([
  ['the signed-in user', of(ANN), undefined, { 'mdc.user': ANN.email, 'mdc.home': 7 }],
  ['the last user when no token comes in time', NEVER, BEN, { 'mdc.user': BEN.email, 'mdc.home': null }],
  ['nobody', throwError(() => new Error('signed out')), undefined, {}],
])('posts a report with %s, without secrets, and tells when it has left', async (_, current$, stored, user) => {
  vi.useFakeTimers();
  // Changes the address without loading a page, so the sender finds a token in `location.href`
  // that it has to mask.
  history.replaceState(null, '', '/en/tariff/verify?token=abc&day=1');
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      {
        provide: AccountService,
        useValue: { getCurrentResident: () => current$, getStoredResident: () => stored },
      },
    ],
  });
  TestBed.inject(KibanaLogSenderService).initialize();
  const report = TestBed.inject(KibanaReportingService).reportAsInfo('Opened /x?code=def');
  const hasLeft = vi.fn();
  void report.waitForReportCompletion(5000).then(hasLeft);
  // Exactly the second after which the sender gives up on `NEVER` and takes the stored user.
  await vi.advanceTimersByTimeAsync(1000);

  const request = TestBed.inject(HttpTestingController).expectOne('/log/event');
  const { 'mdc.user': email, 'mdc.home': home, ...record } = request.request.body;
  expect({ ...(email && { 'mdc.user': email, 'mdc.home': home }) }).toEqual(user);
  expect(record).toMatchObject({
    level: 'INFO',
    msg: 'Info: Opened /x?code=***',
    url: `${location.origin}/en/tariff/verify`,
    queryParams: 'token=***&day=1',
    webView: false,
  });
  // The request is out but unanswered here, so a promise resolved already would mean that
  // completion is told on sending.
  expect(hasLeft).not.toHaveBeenCalled();
  request.flush('');
  await vi.advanceTimersByTimeAsync(0);
  expect(hasLeft).toHaveBeenCalled();
});
