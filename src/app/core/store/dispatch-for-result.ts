import { inject } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Action, ActionCreator, Store } from '@ngrx/store';
import { Observable, ReplaySubject, take } from 'rxjs';

export type DispatchForResult = <C extends ActionCreator>(
  request: Action,
  answers: readonly C[],
) => Observable<ReturnType<C>>;

/**
 * Gives a function that dispatches a request at once and hands out the first of its answers, also to a caller that
 * subscribes late: `this.dispatchForResult(HomeActions.updateData({ home }), [HomeActions.dataUpdated, …])`.
 */
export function injectDispatchForResult(): DispatchForResult {
  const store = inject(Store);
  const actions$ = inject(Actions);
  return <C extends ActionCreator>(request: Action, answers: readonly C[]) => {
    const result = new ReplaySubject<ReturnType<C>>(1);
    (actions$.pipe(ofType(...answers), take(1)) as Observable<ReturnType<C>>).subscribe(result);
    store.dispatch(request);
    return result.asObservable();
  };
}
