import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { BehaviorSubject, Observable, catchError, defer, finalize, tap, throwError } from 'rxjs';
import { PeopleActions } from './people.actions';
import { PeopleFacade } from './people.facade';
import { Invitation, Person } from './person';
import { SettingsApiService } from './settings-api.service';

const KNOWN_REFUSALS = ['userAlreadyInHome', 'userAlreadyInvited'];

function invitationFailure(error: unknown): unknown {
  if (!(error instanceof HttpErrorResponse) || error.status !== 422) return error;
  const code = (error.error as { errors?: { code: string }[] } | null)?.errors?.[0]?.code;
  return code && KNOWN_REFUSALS.includes(code) ? code : error;
}

const ignoreFailure = { error: () => undefined };

/** Sends the changes of the people pages. The lists follow them, also when the page that asked is gone. */
@Injectable()
export class UsersSettingsService {
  private readonly api = inject(SettingsApiService);
  private readonly people = inject(PeopleFacade);

  readonly isSending$ = new BehaviorSubject(false);

  /** Fails with "userAlreadyInHome" or "userAlreadyInvited" where that is the reason. */
  sendInvitation(email: string): Observable<Invitation> {
    return this.whileSending(this.api.sendInvitation(email)).pipe(
      catchError((error: unknown) => throwError(() => invitationFailure(error))),
      tap((invitation) => this.people.applyChange(PeopleActions.invitationSent({ invitation }))),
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
      next: () => this.people.applyChange(PeopleActions.invitationRevoked({ token })),
      ...ignoreFailure,
    });
  }

  /** Only takes the user off the lists. */
  removeUser({ email }: Person): void {
    this.people.applyChange(PeopleActions.userRemoved({ email }));
  }

  removeDevice(deviceId: number): Observable<unknown> {
    return this.api
      .removeMobileDevice(deviceId)
      .pipe(tap(() => this.people.applyChange(PeopleActions.mobileDeviceRemoved({ deviceId }))));
  }

  private whileSending<T>(request: Observable<T>): Observable<T> {
    return defer(() => {
      this.isSending$.next(true);
      return request.pipe(finalize(() => this.isSending$.next(false)));
    });
  }
}
