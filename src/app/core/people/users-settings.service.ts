import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { BehaviorSubject, Observable, catchError, defer, finalize, tap, throwError } from 'rxjs';
import { PeopleActions } from './people.actions';
import { PeopleFacade } from './people.facade';
import { Invitation, Person, withoutDevice, withoutInvitation } from './person';
import { SettingsApiService } from './settings-api.service';

const KNOWN_REFUSALS = ['userAlreadyInHome', 'userAlreadyInvited'];

function invitationFailure(error: unknown): unknown {
  if (!(error instanceof HttpErrorResponse) || error.status !== 422) return error;
  const code = (error.error as { errors?: { code: string }[] } | null)?.errors?.[0]?.code;
  return code && KNOWN_REFUSALS.includes(code) ? code : error;
}

/** Oldest first. */
const sortInvitations = (invitations: Invitation[]): Invitation[] =>
  invitations.sort((a, b) => Date.parse(a.firstSent) - Date.parse(b.firstSent));

const ignoreFailure = { error: () => undefined };

/** Shared by the people pages. Its lists and the store follow its changes, also when the page that asked is gone. */
@Injectable()
export class UsersSettingsService {
  private readonly api = inject(SettingsApiService);
  private readonly people = inject(PeopleFacade);

  readonly isSending$ = new BehaviorSubject(false);
  readonly invitations$ = new BehaviorSubject<Invitation[] | null>(null);
  readonly users$ = new BehaviorSubject<Person[] | null>(null);
  isLoadingUsers?: boolean;
  /** The home was deleted and its last account was not, so the next attempt begins with the account. */
  isHomeDeleted = false;

  get userCount(): number | undefined {
    return this.users$.value?.length;
  }

  loadUsers(): void {
    this.isLoadingUsers = true;
    this.api
      .loadUsers()
      .pipe(finalize(() => (this.isLoadingUsers = false)))
      .subscribe({
        next: (users) => this.users$.next(users),
        ...ignoreFailure,
      });
  }

  loadInvitations(): void {
    this.api
      .loadInvitations()
      .subscribe({ next: (invitations) => this.invitations$.next(sortInvitations(invitations)), ...ignoreFailure });
  }

  /** Fails with "userAlreadyInHome" or "userAlreadyInvited" where that is the reason. */
  sendInvitation(email: string): Observable<Invitation> {
    return this.whileSending(this.api.sendInvitation(email)).pipe(
      catchError((error: unknown) => throwError(() => invitationFailure(error))),
      tap((invitation) => {
        this.invitations$.next(sortInvitations([...(this.invitations$.value ?? []), invitation]));
        this.people.applyChange(PeopleActions.invitationSent({ invitation }));
      }),
    );
  }

  resendInvitation(token: string): void {
    this.whileSending(this.api.resendInvitation(token)).subscribe({
      next: () => this.people.loadData(true),
      ...ignoreFailure,
    });
  }

  revokeInvitation(token: string): void {
    this.whileSending(this.api.removeInvitation(token)).subscribe({
      next: () => {
        this.invitations$.next(this.invitations$.value && withoutInvitation(this.invitations$.value, token));
        this.people.applyChange(PeopleActions.invitationRevoked({ token }));
      },
      ...ignoreFailure,
    });
  }

  /** Only takes the user off the lists. */
  removeUser({ email }: Person): void {
    this.users$.next(this.users$.value?.filter((user) => user.email !== email) ?? null);
    this.people.applyChange(PeopleActions.userRemoved({ email }));
  }

  removeDevice(email: string, deviceId: number): Observable<unknown> {
    const changed = (user: Person): Person => (user.email === email ? withoutDevice(user, deviceId) : user);
    return this.api.removeMobileDevice(deviceId).pipe(
      tap(() => {
        this.users$.next(this.users$.value?.map(changed) ?? null);
        this.people.applyChange(PeopleActions.mobileDeviceRemoved({ deviceId }));
      }),
    );
  }

  private whileSending<T>(request: Observable<T>): Observable<T> {
    return defer(() => {
      this.isSending$.next(true);
      return request.pipe(finalize(() => this.isSending$.next(false)));
    });
  }
}
