/*
 * Turns the access token into the current resident and home id, and reads and changes the account
 * record over HTTP. The home id is replayed to late subscribers and mirrored in a plain field for
 * code that cannot wait. The user record is cached when a fetch brings something new, and a
 * successful change of details or email is merged into it. When no token arrives for ten seconds,
 * a shared flag lets the stored token answer instead.
 */
import { HttpClient, HttpContext } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  BehaviorSubject,
  Observable,
  concat,
  defer,
  distinctUntilChanged,
  filter,
  map,
  merge,
  of,
  shareReplay,
  startWith,
  switchMap,
  take,
  tap,
  timer,
} from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { environment } from '../../base/environment';
import { Language, languageFromLocale } from '../../base/languages';
import { deepEqual, roundToDecimals } from '../../base/values';
import { AuthService } from '../sign-in/auth.service';
import { TokenStorageService } from '../sign-in/token-storage.service';
import { CREATES } from '../http/request-context';
import { Resident, extractResidentFromToken } from './resident';

export interface User {
  name: string;
  email: string;
  locale: Language;
  [field: string]: unknown;
}

const RENEWAL_OVERDUE_MS = 10_000;

/** Who is signed in, and which home is open. */
@Injectable({ providedIn: 'root' })
export class AccountService {
  private static readonly CLASS_NAME = 'AccountService';
  private readonly http = inject(HttpClient);
  private readonly auth = inject(AuthService);
  private readonly storage = inject(TokenStorageService);
  private readonly reporting = inject(KibanaReportingService);
  private cachedUser?: User;
  private readonly isRenewalOverdue = new BehaviorSubject(false);

  /**
   * Field initialisers run in order, so auth has to be declared above this. A token without a home
   * gives 0, and a renewed token for the same home emits nothing. With refCount false the last id
   * is kept even when nobody is subscribed.
   */
  readonly homeId$: Observable<number> = this.auth.accessToken$.pipe(
    filter((token): token is string => !!token),
    map((token) => extractResidentFromToken(token).homeId ?? 0),
    distinctUntilChanged(),
    shareReplay({ bufferSize: 1, refCount: false }),
  );

  /** Undefined before the first token. */
  homeId?: number;

  constructor() {
    const start = performance.now();
    this.homeId$.subscribe((homeId) => {
      // This has to come before the assignment, since undefined marks the first token. The time
      // counts from the creation of this service.
      if (this.homeId === undefined) this.reportSlowStart(performance.now() - start);
      this.homeId = homeId;
      const entering = `Entering home with id: ${homeId} at location ${location.pathname}`;
      AppLogger.log(AccountService.CLASS_NAME, entering)();
    });
    const overdue$ = timer(RENEWAL_OVERDUE_MS).pipe(
      map(() => true),
      startWith(false),
    );
    // An empty token starts the clock: false at once, true after 10 seconds. A token that arrives
    // earlier cancels the timer, and one that arrives later sets the flag back to false.
    this.auth.accessToken$
      .pipe(
        switchMap((token) => (token ? of(false) : overdue$)),
        takeUntilDestroyed(),
      )
      .subscribe((isOverdue) => this.isRenewalOverdue.next(isOverdue));
  }

  /**
   * Waits for a token that is being renewed, since it may name a new home. While the login service is down the stored
   * token tells who is signed in, so that guards and screens go on.
   */
  getCurrentResident(): Observable<Resident> {
    // With nothing in storage the result is undefined and is filtered out, so the caller goes on
    // waiting for a token.
    const stored$ = this.isRenewalOverdue.pipe(
      map((isOverdue) => isOverdue && this.getStoredResident()),
      filter(Boolean),
    );
    // Whichever source answers first wins. take(1) then completes the stream, so a later token
    // does not reach this caller.
    return merge(this.auth.getAccessToken().pipe(map(extractResidentFromToken)), stored$).pipe(take(1));
  }

  getCurrentUserEmail(): Observable<string> {
    return this.getCurrentResident().pipe(map((resident) => resident.email));
  }

  getStoredResident(): Resident | undefined {
    return this.storage.hasToken() ? extractResidentFromToken(this.storage.loadAccessToken()) : undefined;
  }

  isCustomerSupport(): boolean {
    return this.storage.hasToken() && !!this.storage.loadToken().scope?.includes('basic.support');
  }

  /** The record known so far, if any, then the fresh one. */
  getUser(): Observable<User> {
    // The index signature of User makes Omit lose the named fields, hence the cast below.
    const fresh = this.http.get<Omit<User, 'locale'> & { locale?: string }>(this.plexa('/me')).pipe(
      map((user) => ({ ...user, locale: languageFromLocale(user.locale) }) as User),
      tap((user) => {
        // An equal record leaves the old object in the cache, though the fresh copy is still
        // emitted.
        if (!deepEqual(this.cachedUser, user)) this.cachedUser = user;
      }),
    );
    // defer looks at the cache on subscription, not on the call. With a cached record a failed
    // request still errors, but after the first value.
    return defer(() => (this.cachedUser ? concat(of(this.cachedUser), fresh) : fresh));
  }

  getIntercomHash(email: string): Observable<{ user_id: string; messenger_hmac: string }> {
    return this.http.get<{ user_id: string; messenger_hmac: string }>(
      this.plexa(`/users/${this.encode(email)}/intercom`),
    );
  }

  getIterableJWT({ email }: User): Observable<string> {
    // The time differs from call to call, so an HTTP cache holds no earlier answer under the same
    // URL.
    const params = { t: Date.now() };
    return this.http
      .get<{ token: string }>(this.plexa(`/users/${this.encode(email)}/iterable`), { params })
      .pipe(map(({ token }) => token));
  }

  updateAccountDetails(changes: Partial<User>): Observable<unknown> {
    return this.changeAccount('PATCH', '/user', changes).pipe(tap(() => this.applyToKnownUser(changes)));
  }

  updateAccountEmail(body: { email: string }): Observable<unknown> {
    return this.changeAccount('POST', '/user/changeEmail', body).pipe(tap(() => this.applyToKnownUser(body)));
  }

  /** The next page shows the change at once, while it asks for the fresh record. */
  private applyToKnownUser(changes: Partial<User>): void {
    // Without a cached record nothing is stored. Otherwise a new object takes its place, so a
    // record already handed out stays as it was.
    this.cachedUser &&= { ...this.cachedUser, ...changes };
  }

  /**
   * A PATCH sets CREATES to false, so the mark goes with the changes of email and password but not
   * with those of details.
   */
  private changeAccount(method: string, path: string, body: unknown): Observable<unknown> {
    // After a lost answer the old password would be refused.
    const context = new HttpContext().set(CREATES, method === 'POST');
    return this.http.request(method, `${environment.userManagementApiEndpoint}/api${path}`, { body, context });
  }

  private plexa(path: string): string {
    return `${environment.plexaApiEndpoint}/v2${path}`;
  }

  private encode(email: string): string {
    // "a+b@c" first becomes "a%2Bb%40c" and then "a%2Bb@c": the @ may stand in a path as it is,
    // while the plus stays escaped.
    return encodeURIComponent(email).replace(/%40/g, '@');
  }

  private reportSlowStart(ms: number): void {
    // The checks run from the longest wait down, so at most one warning is sent: 12,000 ms fails
    // this one and reports "10-20s". Exactly 5000 ms reports nothing.
    if (ms >= 20_000) this.reporting.reportAsWarning(`Home ID loading took >20s: ${roundToDecimals(ms / 1000, 1)}s`);
    else if (ms >= 10_000) this.reporting.reportAsWarning('Home ID loading took 10-20s');
    else if (ms > 5000) this.reporting.reportAsWarning('Home ID loading took 5-10s');
  }

  // Nothing uses what follows. It completes what is offered here.

  updateAccountPassword(body: unknown): Observable<unknown> {
    return this.changeAccount('POST', '/user/changePassword', body);
  }
}
