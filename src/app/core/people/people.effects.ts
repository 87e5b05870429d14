/*
 * Answers the load actions for users and invitations, from the store when it holds the list and
 * from the backend otherwise. With skipStore the backend is asked in any case. The outcome goes
 * back as a loaded or failed action, which the reducer needs to end the loading state.
 */
import { Injectable, inject } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, of, takeUntil } from 'rxjs';
import { requestEffect } from '../store/request-effect';
import { PeopleActions } from './people.actions';
import { selectInvitations, selectUsers } from './people.slice';
import { SettingsApiService } from './settings-api.service';

/** A request that the store can answer must not end one that the backend has to answer, so they run side by side. */
@Injectable()
export class PeopleEffects {
  private readonly store = inject(Store);
  private readonly settingsApiService = inject(SettingsApiService);
  private readonly users = this.store.selectSignal(selectUsers);
  private readonly invitations = this.store.selectSignal(selectInvitations);
  private readonly actions$ = inject(Actions);

  readonly loadUsers$ = requestEffect({
    on: PeopleActions.loadPeopleData,
    sideBySide: true,
    call: ({ skipStore }) => {
      // An empty array counts as held; null means not loaded yet. A held list is dispatched again
      // as loaded, because the load action has already switched the loading flag on.
      const held = this.users();
      return held && !skipStore
        ? of(held)
        : this.settingsApiService.loadUsers().pipe(this.untilReload('loadPeopleData'));
    },
    done: (users) => PeopleActions.usersDataLoaded({ users }),
    failed: () => PeopleActions.usersDataLoadFailed(),
  });

  readonly loadInvitations$ = requestEffect({
    on: PeopleActions.loadInvitationsData,
    sideBySide: true,
    call: ({ skipStore }) => {
      const held = this.invitations();
      return held && !skipStore
        ? of(held)
        : this.settingsApiService.loadInvitations().pipe(this.untilReload('loadInvitationsData'));
    },
    done: (invitations) => PeopleActions.invitationsDataLoaded({ invitations }),
    failed: () => PeopleActions.invitationsDataLoadFailed(),
  });

  /** A slow answer must not replace that of a later request. */
  private untilReload<T>(load: 'loadPeopleData' | 'loadInvitationsData') {
    // Ends a running request when the same load is asked for with skipStore. A plain load leaves
    // it alone, since the store may answer that one and no newer data would follow. The action
    // that started the request does not end it, as it was emitted before this subscription began.
    return takeUntil<T>(
      this.actions$.pipe(
        ofType(PeopleActions[load]),
        filter(({ skipStore }) => !!skipStore),
      ),
    );
  }
}
