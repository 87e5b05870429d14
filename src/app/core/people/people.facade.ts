import { Injectable, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { Observable, combineLatest, filter, map } from 'rxjs';
import { PeopleActions } from './people.actions';
import { selectInvitations, selectIsLoadingPeople, selectUsers } from './people.slice';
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
    this.store.dispatch(PeopleActions.loadPeopleData({ skipStore }));
    this.store.dispatch(PeopleActions.loadInvitationsData({ skipStore }));
    return combineLatest([this.store.select(selectUsers), this.store.select(selectInvitations)]).pipe(
      map(([users, invitations]) => (users && invitations ? [users, invitations] : undefined)),
      filter((lists): lists is [Person[], Invitation[]] => !!lists),
    );
  }
}
