import { Injectable, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { Observable, filter } from 'rxjs';
import { PeopleActions } from './people.actions';
import { selectIsLoadingPeople, selectPeople } from './people.slice';
import { Invitation, Person } from './person';

/** The users of the home and the open invitations. */
@Injectable({ providedIn: 'root' })
export class PeopleFacade {
  private readonly store = inject(Store);

  readonly isLoading$ = this.store.select(selectIsLoadingPeople);

  /**
   * Both lists as soon as both are there, and again whenever one of them changes. With `skipStore` they are loaded in any
   * case, otherwise only where none is held.
   */
  loadData(skipStore: boolean): Observable<[Person[], Invitation[]]> {
    for (const load of [PeopleActions.loadPeopleData, PeopleActions.loadInvitationsData])
      this.store.dispatch(load({ skipStore }));
    return this.store.select(selectPeople).pipe(filter((people) => !!people));
  }
}
