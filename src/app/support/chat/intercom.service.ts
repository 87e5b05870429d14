/*
 * Connects the support chat to the signed-in user and the current home. introduce() joins account,
 * tariff and home data and hands each new combination to activateIntercom(), which loads the
 * client and passes the data on. The result is shared, so page visits and the lasting subscription
 * use one introduction. Callers must wait for a value from initialize() before they show the chat
 * or listen for its closing, since the messenger is not set earlier.
 */
import { Injectable, inject } from '@angular/core';
import {
  EMPTY,
  Observable,
  ReplaySubject,
  Subscription,
  catchError,
  combineLatest,
  defer,
  distinctUntilChanged,
  filter,
  finalize,
  map,
  share,
  switchMap,
  take,
  tap,
  throwError,
  timeout,
} from 'rxjs';
import { environment } from '../../base/environment';
import { deepEqual } from '../../base/values';
import { AccountService, User } from '../../core/account/account.service';
import { Home, hasSorvo, isLumoHome } from '../../core/home/home';
import { HomeFacade } from '../../core/home/home.facade';
import { PublicTariffAPI } from '../../core/tariffs/public-tariff-api.service';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';

/**
 * A type import vanishes when compiled, so naming the module here does not pull the library into
 * the main bundle.
 */
type Messenger = typeof import('./messenger');

/**
 * Joins the account's email and name with the signature answer, which brings user_id and
 * messenger_hmac, and the tariff flag.
 */
export interface ChatUser extends Pick<User, 'email' | 'name'> {
  user_id: string;
  messenger_hmac: string;
  isTariffUser: boolean;
}

/**
 * The zone is fixed, so the device's own does not matter: 09:05:06 UTC on 1 July 2025 becomes
 * 01.07.2025, 11:05:06.
 */
const SUPPORT_TIME = new Intl.DateTimeFormat('de-DE', {
  timeZone: 'Europe/Berlin',
  day: '2-digit',
  month: '2-digit',
  year: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
  second: '2-digit',
});

const OPENING_WAIT_MS = 20_000;

/** The support chat. Its client library comes with the first use. */
@Injectable({ providedIn: 'root' })
export class IntercomService {
  private readonly account = inject(AccountService);
  private readonly homes = inject(HomeFacade);
  private readonly tariffs = inject(PublicTariffAPI);
  private readonly host = inject(AppVersionOsAndBundleService);
  /** Undefined before the chat has loaded. */
  private messenger?: Messenger;
  /**
   * Introductions that overlap wait for the same script. A failed load clears this, so that the
   * next one can try again.
   */
  private loading?: Promise<void>;
  private following?: Subscription;
  /**
   * While anyone is subscribed, a newcomer gets the last value at once and no new signature is
   * requested. An error, a completion or the last unsubscribe resets it, and the next subscriber
   * runs introduce() again.
   */
  private readonly introduced$ = defer(() => this.introduce()).pipe(
    share({ connector: () => new ReplaySubject<boolean>(1) }),
  );

  /** Gives a value each time that the chat has learned who is asking, and for which home. */
  initialize(): Observable<boolean> {
    return this.introduced$;
  }

  /** Ends when the chat is on the screen, which may fail after its script has loaded: the script fetches more files. */
  showMessenger(): Observable<void> {
    const { messenger } = this;
    if (!messenger) return EMPTY;
    // From now on the chat hears of changes also while it is closed.
    this.following ??= this.introduced$
      .pipe(finalize(() => (this.following = undefined)))
      .subscribe({ error: () => undefined });
    // Nothing is shown until someone subscribes, and the listener is in place before the command
    // goes out. The time limit counts from that moment to the first showing.
    return new Observable<void>((viewer) => {
      messenger.onShow(() => viewer.next());
      messenger.show();
    }).pipe(
      take(1),
      timeout({ first: OPENING_WAIT_MS, with: () => throwError(() => new Error('The support chat did not open')) }),
      tap({ error: () => this.forget(messenger) }),
    );
  }

  hideMessenger(): void {
    this.messenger?.hide();
  }

  onMessengerHidden(callback: () => void): void {
    this.messenger?.onHide(callback);
  }

  private introduce(): Observable<boolean> {
    // An error in the account or tariff data ends the stream quietly, whereas a failed signature
    // request further down reaches the subscriber as an error.
    const person$ = combineLatest([
      this.account.getUser().pipe(distinctUntilChanged<User>(deepEqual)),
      this.tariffs.isAccountLinkedToHome$,
    ]).pipe(catchError(() => EMPTY));
    // Each change of person or tariff link asks for a new signature, and switchMap drops an answer
    // still due for the previous one.
    const user$ = person$.pipe(
      switchMap(([{ email, name }, isTariffUser]) =>
        this.account.getIntercomHash(email).pipe(map((signature) => ({ ...signature, email, name, isTariffUser }))),
      ),
    );
    // An equal copy of the home is held back, so the chat hears only of real changes.
    const home$ = this.homes.home$.pipe(
      filter((home) => !!home),
      distinctUntilChanged<Home>(deepEqual),
    );
    return user$.pipe(
      switchMap((user) => home$.pipe(switchMap((home) => this.activateIntercom(user, home)))),
      map(() => true),
    );
  }

  /** The next visit then starts from the beginning. */
  private forget(messenger: Messenger): void {
    // Hiding comes first, because unloading removes the global function that carries the commands.
    messenger.hide();
    messenger.unloadChat();
    this.messenger = this.loading = undefined;
    this.following?.unsubscribe();
  }

  private async activateIntercom(user: ChatUser, home: Home): Promise<void> {
    const messenger = await import('./messenger');
    const app = { app_id: environment.intercomAppId, user_hash: user.messenger_hmac };
    // The script must be in the page before the library is called below, or the library would add
    // its own.
    this.loading ??= messenger.loadChat(app.app_id).catch((error: unknown) => {
      this.loading = undefined;
      throw error;
    });
    messenger.Intercom({ ...app, ...this.attributes(user, home) });
    messenger.boot({ ...app, hide_default_launcher: true });
    // The commands above may go out before the script is there; the messenger is published only
    // afterwards. A failed load throws here and ends the introduction with an error.
    await this.loading;
    this.messenger = messenger;
  }

  /** What the people at the other end see of the user. */
  private attributes(user: ChatUser, home: Home): Record<string, unknown> {
    // Lists are sent as JSON text: the generation LINE_LUMO becomes ["LINE_LUMO"].
    return {
      user_id: user.user_id,
      email: user.email,
      name: user.name,
      home_id: home.id,
      home_generation: JSON.stringify([home.generation]),
      tariff_user: user.isTariffUser,
      installation_date: home.dateCreated,
      linelumo_compatible: isLumoHome(home),
      sorvo: hasSorvo(home),
      equira: home.skills.includes('EQUIRA_HP'),
      mobile_device_os: this.host.os,
      last_app_use: SUPPORT_TIME.format(new Date()),
      contact_email: home.contactDetails.email,
      contact_phone_number: home.contactDetails.phone,
      feature_flags: JSON.stringify(home.enabledFeatures),
    };
  }
}
