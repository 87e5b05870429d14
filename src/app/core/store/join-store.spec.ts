/*
 * Joins a slice to a running store from inside a subscription to that store, and checks that its
 * selector reads the initial state at once and follows later actions.
 */
import { EnvironmentInjector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import {
  Store,
  createAction,
  createFeature,
  createReducer,
  createSelector,
  on,
  provideState,
  provideStore,
} from '@ngrx/store';
import { skip, switchMap, take } from 'rxjs';
import { joinStore } from './join-store';

const grow = createAction('[Test] Grow');
const late = createFeature({
  name: 'late',
  reducer: createReducer(
    { rings: [1] },
    on(grow, ({ rings }) => ({ rings: [...rings, rings.length + 1] })),
  ),
});
const selectCount = createSelector(late.selectLateState, ({ rings }) => rings.length);

it('shows a slice that joins while the store is handing out a state, and changes it from then on', () => {
  // `joinStore` writes the slice into the current state object, which these checks would have
  // frozen.
  const runtimeChecks = { strictStateImmutability: false, strictActionImmutability: false };
  TestBed.configureTestingModule({ providers: [provideStore({}, { runtimeChecks })] });
  const store = TestBed.inject(Store<object>);
  const counts: number[] = [];
  const joinAndCount = () => {
    runInInjectionContext(TestBed.inject(EnvironmentInjector), () => joinStore(provideState(late)));
    return store.select(selectCount);
  };
  // The first value is the state at subscription, so the join happens while the store hands out
  // the one after 'any'.
  store.pipe(skip(1), take(1), switchMap(joinAndCount)).subscribe((count) => counts.push(count));
  store.dispatch({ type: 'any' });
  store.dispatch(grow());
  expect(counts).toEqual([1, 2]);
});
