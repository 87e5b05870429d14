/*
 * Sends the requests that create, complete, change and delete the account link, and turns their
 * errors into values or silence. The two linking steps answer with a result that is either a
 * success or a LinkingFailure, so their callers tell the cases apart by a property and need no
 * error handler. The two methods that maintain an existing link report a failure as a warning and
 * complete empty, so a value from them means success.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { EMPTY, MonoTypeOperatorFunction, Observable, catchError, map, of } from 'rxjs';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { languageFromPath } from '../../base/languages';
import { startQuietly } from '../../base/quietly';
import { HomeAddress } from '../../core/home/home';
import { whenNotFound } from '../../core/http/has-status';
import { RestClient } from '../../core/http/rest-client.service';
import {
  CompleteAccountLinkingErrorCase,
  CompleteAccountLinkingResult,
  LinkingFailure,
  StartAccountLinkingResult,
  TariffLinkingContext,
} from './linking-results';

const CLASS_NAME = 'TariffLinkingApiService';

interface Refusal {
  error?: CompleteAccountLinkingErrorCase;
  obfuscatedKivoUserEmail?: string;
}

/**
 * Only status 422 counts as a refusal with a code. A 422 with the body error TOKEN_EXPIRED gives
 * that errorCase, while a 500 gives just httpError. A 422 without a body gives no code either, and
 * callers then treat it like any other failure.
 */
function asFailure(httpError: unknown): Observable<LinkingFailure> {
  if (!(httpError instanceof HttpErrorResponse) || httpError.status !== 422) return of({ httpError });
  const { error, obfuscatedKivoUserEmail } = (httpError.error ?? {}) as Refusal;
  return of({ errorCase: error, obfuscatedKivoUserEmail });
}

/** The link between the account and the supplier's customer. No stream of this class fails or opens a dialog. */
@Injectable({ providedIn: 'root' })
export class TariffLinkingApiService {
  private readonly rest = inject(RestClient);
  private readonly reporting = inject(KibanaReportingService);

  startAccountLinking(customerNumber: string, context: TariffLinkingContext): Observable<StartAccountLinkingResult> {
    const body = { kelbrixCustomerReference: customerNumber, locale: languageFromPath(), deepLinkAppContext: context };
    const path = ['account', 'start-linking'];
    return startQuietly(() =>
      this.rest.post<{ obfuscatedCustomerEmail?: string } | null>('tariff', path, body, { creates: true }),
    ).pipe(
      map((reply) => reply?.obfuscatedCustomerEmail),
      map((obfuscatedCustomerEmail): StartAccountLinkingResult =>
        obfuscatedCustomerEmail ? { obfuscatedCustomerEmail } : {},
      ),
      catchError(asFailure),
    );
  }

  /**
   * Here an empty reply is still a success, because the home address is optional. The tag is what
   * separates it from a failure.
   */
  verifyToken(verificationToken: string): Observable<CompleteAccountLinkingResult> {
    const path = ['account', 'complete-linking'];
    return startQuietly(() =>
      this.rest.post<{ homeAddress?: HomeAddress } | null>('tariff', path, { verificationToken }, { creates: true }),
    ).pipe(
      map((reply) => ({ tag: 'SUCCESS' as const, homeAddress: reply?.homeAddress })),
      catchError(asFailure),
    );
  }

  /** Ends without a value when it fails. */
  updateHomeIdForAccountLink(homeId: number): Observable<unknown> {
    return startQuietly(() => this.rest.patch('tariff', ['account', 'link'], { homeId })).pipe(
      this.reportFailure('Updating home ID for tariff link'),
    );
  }

  /** Ends without a value when it fails. */
  deleteAccountLink(): Observable<unknown> {
    // The order of the operators matters: a link that is not found has to become a value before
    // reportFailure sees the error, or it would be reported and end the stream empty.
    return startQuietly(() => this.rest.delete('tariff', ['account', 'link'])).pipe(
      // An earlier attempt has deleted the link, and its answer was lost.
      whenNotFound(null),
      this.reportFailure('Deleting account link'),
    );
  }

  /**
   * Completing empty instead of emitting matters to TariffLinkingService, which remembers a home
   * as bound as soon as a value arrives.
   */
  private reportFailure(operation: string): MonoTypeOperatorFunction<unknown> {
    return catchError((error: unknown) => {
      const { status } = error as HttpErrorResponse;
      this.reporting.reportAsWarning(`${CLASS_NAME}: ${operation} failed with status ${status}`);
      return EMPTY;
    });
  }
}
