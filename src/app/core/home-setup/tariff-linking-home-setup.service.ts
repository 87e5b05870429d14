import { DestroyRef, Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import {
  EMPTY,
  MonoTypeOperatorFunction,
  Observable,
  OperatorFunction,
  catchError,
  defer,
  filter,
  finalize,
  first,
  from,
  ignoreElements,
  map,
  merge,
  of,
  repeat,
  switchMap,
  tap,
  timeout,
} from 'rxjs';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { IS_WEBVIEW } from '../../base/is-webview';
import { startQuietly } from '../../base/quietly';
import { firstWithin } from '../../base/streams';
import { MetaDataService } from '../../host/bridge/meta-data.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { NavigationService } from '../../host/navigation/navigation.service';
import { AccountService } from '../account/account.service';
import { Resident } from '../account/resident';
import { ContactDetails, Geolocation, HomeAddress } from '../home/home';
import { HomeFacade } from '../home/home.facade';
import { HomeService } from '../home/home.service';
import { ErrorModalService } from '../http/error-modal.service';
import { AuthService } from '../sign-in/auth.service';
import { SignOutService } from '../sign-out/sign-out.service';
import { HomeSetupDraft, homeSetupDraft } from './home-setup-draft';

export interface NewHomeDetails {
  name: string;
  address: HomeAddress;
  geolocation?: Geolocation;
  contactDetails: ContactDetails;
}

const JOIN_WAIT_MS = 30_000;
const JOIN_PAUSE_MS = 2000;

/** The home that a new user sets up, from its name to its home screen. One instance for each setup. */
@Injectable()
export class TariffLinkingHomeSetupService implements HomeSetupDraft {
  private readonly homes = inject(HomeService);
  private readonly homeFacade = inject(HomeFacade);
  private readonly account = inject(AccountService);
  private readonly auth = inject(AuthService);
  private readonly signOutService = inject(SignOutService);
  private readonly webView = inject(WebViewService);
  private readonly metaData = inject(MetaDataService);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  private readonly errorModal = inject(ErrorModalService);
  private readonly isWebView = inject(IS_WEBVIEW);

  homeName = $localize`Home`;
  hasSetHomeName = false;
  address: HomeAddress = { addressLine1: '', addressLine2: '', city: '', country: '', zipCode: '' };
  geolocation?: Geolocation;

  /** From the first request until the next screen comes. */
  readonly isEntering = signal(false);
  private user?: Resident;
  /** The home that an earlier attempt has created: trying again must not create another one. */
  private createdHomeId?: number;

  constructor() {
    const { userId, ...draft } = homeSetupDraft.get() ?? {};
    // The draft may be another user's, when somebody else has signed in since.
    if (userId === this.account.getStoredResident()?.id) Object.assign(this, draft);
    this.account
      .getCurrentResident()
      .pipe(catchError(() => EMPTY))
      .subscribe((user) => (this.user = user));
  }

  keepDraft(): void {
    const { homeName, hasSetHomeName, address, geolocation } = this;
    // The session may have ended since, or somebody else may have signed in in another tab.
    const userId = (this.user ?? this.account.getStoredResident())?.id;
    homeSetupDraft.set({ homeName, hasSetHomeName, address, geolocation, userId });
  }

  createHomeDetails(): NewHomeDetails {
    const { name = '', email = '' } = this.user ?? this.account.getStoredResident() ?? {};
    return {
      name: this.homeName,
      address: this.address,
      geolocation: this.geolocation,
      contactDetails: { name, email, phone: '+00000000' },
    };
  }

  /** The id of the new home. An earlier try may have created it, although its answer was lost or the page reloaded. */
  saveHomeDetails(): Observable<number> {
    return defer(() => (this.createdHomeId ? of(this.createdHomeId) : this.homes.findOwnHomeId())).pipe(
      switchMap((id) => (id ? of(id) : this.homes.createHome(this.createHomeDetails()).pipe(map(({ id }) => id)))),
      tap((id) => (this.createdHomeId = id)),
    );
  }

  /**
   * From the id of a home that has taken the user in to the id of the home that the access token names. A phone that
   * belongs to another home signs out when `leavesOtherHome` is set, and nothing follows.
   */
  joinHome(leavesOtherHome: boolean): OperatorFunction<number, number> {
    const before = this.account.homeId;
    return switchMap((joined) => {
      const hasEntered = (id?: number): id is number => !!id && (id === joined || id !== before);
      if (!this.isWebView) return this.refreshTokenUntil(hasEntered);
      if (leavesOtherHome && this.metaData.mobileDeviceId)
        return from(this.signOutService.signOut({ hasLeftHome: true })).pipe(ignoreElements());
      return from(this.webView.sendMessageToMobile('onHomeJoined', { homeId: joined })).pipe(
        switchMap(() => this.account.homeId$.pipe(first(hasEntered), timeout(JOIN_WAIT_MS))),
      );
    });
  }

  redirectAfterHomeJoining(homeId: number): Observable<unknown> {
    homeSetupDraft.remove();
    if (!this.isWebView) {
      ReloadService.hrefReload('JOIN_HOME_AND_REDIRECT', NavigationService.HOME_WEBAPP_PATH);
      return EMPTY;
    }
    this.homeFacade.loadHome(homeId);
    const loaded$ = this.homeFacade.home$.pipe(filter((home) => home?.id === homeId));
    const failed$ = this.homeFacade.homeOrSecondFailure$.pipe(filter((home) => !home));
    // The next page works without the home, too, so a failed load does not stop the user here.
    return firstWithin(merge(loaded$, failed$), JOIN_WAIT_MS, undefined).pipe(
      switchMap(() => this.router.navigate([NavigationService.MOBILE_DEVICE_SETUP_WEBVIEW_PATH])),
    );
  }

  /** The whole way into a home: waits for the request that gives it, joins it and leads on. Failures are shown. */
  enter(homeId$: Observable<number>, leavesOtherHome = false): void {
    if (this.isEntering()) return;
    this.isEntering.set(true);
    let hasJoined = false;
    homeId$
      .pipe(
        switchMap((id) => of(id).pipe(this.joinHome(leavesOtherHome), this.showFailedJoin())),
        tap(() => (hasJoined = true)),
        switchMap((id) => this.redirectAfterHomeJoining(id)),
        takeUntilDestroyed(this.destroyRef),
        finalize(() => this.isEntering.set(hasJoined)),
      )
      .subscribe({ error: () => undefined });
  }

  /** The user may have got a home elsewhere, such as on the phone, after the browser's token was issued. */
  enterOwnHome(): void {
    if (this.isWebView || this.account.homeId) return;
    startQuietly(() => this.homes.findOwnHomeId(false))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({ next: (id) => id && this.enter(of(id)), error: () => undefined });
  }

  /** The login service may hear of a new home a moment later. */
  private refreshTokenUntil(hasEntered: (id?: number) => id is number): Observable<number> {
    return defer(() => this.auth.refreshToken('HOME_SETUP')).pipe(
      map(() => this.account.homeId),
      repeat({ delay: JOIN_PAUSE_MS }),
      first(hasEntered),
      timeout(JOIN_WAIT_MS),
    );
  }

  private showFailedJoin(): MonoTypeOperatorFunction<number> {
    return catchError(() => {
      const title = $localize`Your home is ready, but it does not open yet. Try again in a minute.`;
      this.errorModal.showHttpErrorModal({ error: { errors: [{ title }] } });
      return EMPTY;
    });
  }
}
