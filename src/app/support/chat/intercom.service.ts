import { Injectable, inject } from '@angular/core';
import {
  EMPTY,
  Observable,
  catchError,
  combineLatest,
  distinctUntilChanged,
  filter,
  finalize,
  map,
  of,
  switchMap,
  tap,
} from 'rxjs';
import { environment } from '../../base/environment';
import { deepEqual } from '../../base/values';
import { AccountService, User } from '../../core/account/account.service';
import { Home, isLumoHome } from '../../core/home/home';
import { HomeFacade } from '../../core/home/home.facade';
import { PublicTariffAPI } from '../../core/tariffs/public-tariff-api.service';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';

type Messenger = typeof import('./messenger');

export interface ChatUser extends Pick<User, 'email' | 'name'> {
  user_id: string;
  messenger_hmac: string;
  isTariffUser: boolean;
}

const SUPPORT_TIME = new Intl.DateTimeFormat('de-DE', {
  timeZone: 'Europe/Berlin',
  day: '2-digit',
  month: '2-digit',
  year: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
  second: '2-digit',
});

/** The support chat. Its client library comes with the first use. */
@Injectable({ providedIn: 'root' })
export class IntercomService {
  private readonly account = inject(AccountService);
  private readonly homes = inject(HomeFacade);
  private readonly tariffs = inject(PublicTariffAPI);
  private readonly host = inject(AppVersionOsAndBundleService);
  private isActivated = false;
  /** None before the chat has loaded. */
  private messenger?: Messenger;
  private loading?: Promise<void>;

  /** Gives a value each time that the chat has learned who is asking. It follows the home as long as it is subscribed. */
  initialize(): Observable<boolean> {
    if (this.isActivated) return of(true);
    this.isActivated = true;
    const person$ = combineLatest([
      this.account.getUser().pipe(distinctUntilChanged<User>(deepEqual)),
      this.tariffs.isAccountLinkedToHome$,
    ]).pipe(
      catchError(() => {
        this.isActivated = false;
        return EMPTY;
      }),
    );
    const user$ = person$.pipe(
      switchMap(([{ email, name }, isTariffUser]) =>
        this.account.getIntercomHash(email).pipe(map((signature) => ({ ...signature, email, name, isTariffUser }))),
      ),
      // Without a signature there is no chat, so the next visit asks again.
      tap({ error: () => (this.isActivated = false) }),
    );
    const home$ = this.homes.home$.pipe(filter((home) => !!home));
    return user$.pipe(
      switchMap((user) => home$.pipe(switchMap((home) => this.activateIntercom(user, home)))),
      map(() => this.isActivated),
      // Whoever leaves before the chat is there must be able to come back to it.
      finalize(() => {
        if (!this.messenger) this.isActivated = false;
      }),
    );
  }

  showMessenger(): void {
    if (this.isActivated) this.messenger?.show();
  }

  hideMessenger(): void {
    if (this.isActivated) this.messenger?.hide();
  }

  onMessengerHidden(callback: () => void): void {
    this.messenger?.onHide(callback);
  }

  private async activateIntercom(user: ChatUser, home: Home): Promise<void> {
    const messenger = await import('./messenger');
    const app = { app_id: environment.intercomAppId, user_hash: user.messenger_hmac };
    this.loading ??= messenger.loadChat(app.app_id).catch((error: unknown) => {
      this.loading = undefined;
      throw error;
    });
    messenger.Intercom({ ...app, ...this.attributes(user, home) });
    messenger.boot({ ...app, hide_default_launcher: true });
    await this.loading;
    this.messenger = messenger;
  }

  /** What the people at the other end see of the user. */
  private attributes(user: ChatUser, home: Home): Record<string, unknown> {
    return {
      user_id: user.user_id,
      email: user.email,
      name: user.name,
      home_id: home.id,
      home_generation: JSON.stringify([home.generation]),
      tariff_user: user.isTariffUser,
      installation_date: home.dateCreated,
      linelumo_compatible: isLumoHome(home),
      sorvo: home.skills.includes('SORVO'),
      equira: home.skills.includes('EQUIRA_HP'),
      mobile_device_os: this.host.os,
      last_app_use: SUPPORT_TIME.format(new Date()),
      contact_email: home.contactDetails.email,
      contact_phone_number: home.contactDetails.phone,
      feature_flags: JSON.stringify(home.enabledFeatures),
    };
  }
}
