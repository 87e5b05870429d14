import { ActionReducer, INIT, MemoizedSelector, createSelector } from '@ngrx/store';

/**
 * Selects a slice that joins the store late. A guard may create its facade while the store is handing out a state, and
 * the slice is only added after that. Until then it reads as its initial state.
 */
export const selectJoinedSlice = <T>(name: string, reducer: ActionReducer<T>): MemoizedSelector<object, T> =>
  createSelector(
    (state: object) => (state as Record<string, T | undefined>)[name],
    (slice) => slice ?? reducer(undefined, { type: INIT }),
  );
