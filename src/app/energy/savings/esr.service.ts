import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { startOfMonth, subMonths } from 'date-fns';
import { Observable, catchError, filter, map, of, switchMap, throwError } from 'rxjs';
import { now } from '../../base/time/date-time';
import { AccountService } from '../../core/account/account.service';
import { HomeFacade } from '../../core/home/home.facade';
import { RestClient } from '../../core/http/rest-client.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { EnergySavingsReport, withRoundedFlowTemperatures } from './energy-savings-report';

/** The body with which the backend says that a month has no report. Any other 404 is a failure. */
const DATA_UNAVAILABLE_ERROR = /\{"error":.*"Home ID:[^"]*year month:[^"]*not available"\}$/i;

/** The savings reports, for one opening of their page. */
@Injectable()
export class EsrService {
  private readonly rest = inject(RestClient);
  private readonly account = inject(AccountService);
  private readonly webView = inject(WebViewService);
  private readonly home$ = inject(HomeFacade).home$.pipe(filter(Boolean));
  private readonly timeZone = toSignal(this.home$.pipe(map(({ dateTimeZone }) => dateTimeZone)));

  /** The last month that is over. Undefined until the home is known, whose time zone decides which one that is. */
  readonly newestMonth = computed(() => (this.timeZone() ? startOfMonth(subMonths(now(), 1)) : undefined));
  readonly currentMonthEsr = linkedSignal(this.newestMonth);

  /** The month is "YYYY-MM". */
  getEnergySavingsReport(month: string): Observable<EnergySavingsReport> {
    return this.home$.pipe(
      switchMap(({ address }) =>
        this.rest.get<EnergySavingsReport>('quib', [this.account.homeId ?? 0, month], {
          query: address?.country ? { country: address.country } : {},
        }),
      ),
      map(withRoundedFlowTemperatures),
      catchError((error: unknown) => {
        if (!(error instanceof HttpErrorResponse)) return throwError(() => error);
        if (error.status === 404 && DATA_UNAVAILABLE_ERROR.test(JSON.stringify(error.error)))
          return of({ noDataAvailable: true } as const);
        this.onRequestFailed(error.url ?? '', error.status);
        return throwError(() => error);
      }),
    );
  }

  private onRequestFailed(url: string, status: number): void {
    if (status !== 401 && status !== 404) this.webView.requestFailed(url, status);
  }
}
