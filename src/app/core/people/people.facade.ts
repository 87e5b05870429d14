import { Injectable, inject } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { Action, Store, provideState } from '@ngrx/store';
import { Observable, filter, tap } from 'rxjs';
import { joinStore } from '../store/join-store';
import { PeopleActions } from './people.actions';
import { PeopleEffects } from './people.effects';
import { peopleReducer, selectIsLoadingPeople, selectPeople } from './people.slice';
import { Invitation, Person } from './person';
import { SettingsApiService } from './settings-api.service';

/** The users of the home and the open invitations. */
@Injectable({ providedIn: 'root' })
export class PeopleFacade {
  private readonly store = inject(Store);
  private readonly api = inject(SettingsApiService);

  readonly isLoading$ = this.store.select(selectIsLoadingPeople);

  constructor() {
    joinStore(provideState('people', peopleReducer), provideEffects(PeopleEffects));
  }

  /**
   * Persons and invitations once both are there, and again whenever one changes. `skipStore` loads both lists,
   * otherwise only one that the store lacks.
   */
  loadData(skipStore: boolean): Observable<[Person[], Invitation[]]> {
    for (const load of [PeopleActions.loadPeopleData, PeopleActions.loadInvitationsData])
      this.store.dispatch(load({ skipStore }));
    return this.store.select(selectPeople).pipe(filter((people) => !!people));
  }

  /** The users as they are now, for a decision that a list from a while ago could get wrong. All pages follow. */
  askForUsers(): Observable<Person[]> {
    return this.api.loadUsers().pipe(tap((users) => this.store.dispatch(PeopleActions.usersDataLoaded({ users }))));
  }

  /** Shows a change that the backend has accepted, so that it stands also when the reload that follows fails. */
  applyChange(change: Action): void {
    this.store.dispatch(change);
    this.loadData(true);
  }
}
