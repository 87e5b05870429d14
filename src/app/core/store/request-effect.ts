import { ErrorHandler, inject } from '@angular/core';
import { Actions, CreateEffectMetadata, createEffect, ofType } from '@ngrx/effects';
import { Action, ActionCreator } from '@ngrx/store';
import { EMPTY, Observable, catchError, defer, groupBy, identity, mergeMap, switchMap, throttleTime } from 'rxjs';
import { ErrorModalService } from '../http/error-modal.service';
import { reportError } from './keep-effect-alive';

export interface RequestEffect<C extends ActionCreator, T> {
  readonly on: C | readonly C[];
  /** A newer request cancels an older one with the same key. Without a key it cancels any older one. */
  readonly latestPer?: (action: ReturnType<C>) => unknown;
  /** Other actions that make an answer with the same key out of date. They end the request without a result. */
  readonly overruledBy?: readonly ActionCreator[];
  /** Drops requests that follow another one with the same key this closely. */
  readonly throttleMs?: number;
  /** Every request runs to its end, however many there are. */
  readonly sideBySide?: boolean;
  readonly call: (action: ReturnType<C>) => Observable<T>;
  readonly done: (answer: T, action: ReturnType<C>) => Action | readonly Action[];
  readonly failed?: (error: unknown, action: ReturnType<C>) => Action | readonly Action[];
  /** Whether a failure opens the error dialog. */
  readonly dialog?: boolean | ((action: ReturnType<C>, error: unknown) => boolean);
}

const asList = <T>(value: T | readonly T[]): readonly T[] => (Array.isArray(value) ? value : [value as T]);

/**
 * An effect that sends one request per action and answers with the actions that follow from its end. Use it where
 * a class of effects initialises its members.
 */
export function requestEffect<C extends ActionCreator, T>(
  effect: RequestEffect<C, T>,
): Observable<Action> & CreateEffectMetadata {
  const actions$ = inject(Actions);
  const errorModal = inject(ErrorModalService);
  const errorHandler = inject(ErrorHandler);

  const { dialog } = effect;
  const failed = (error: unknown, action: ReturnType<C>) => asList(effect.failed?.(error, action) ?? []);

  const run = (action: ReturnType<C>): Observable<Action> =>
    defer(() => effect.call(action)).pipe(
      switchMap((answer) => asList(effect.done(answer, action))),
      catchError((error: unknown) => {
        const isShown = typeof dialog === 'function' ? dialog(action, error) : dialog;
        if (isShown) errorModal.showHttpErrorModal(error);
        // A failed request is no error of the application. Anything else must not go unnoticed.
        if (error instanceof Error || (!isShown && !effect.failed)) reportError(errorHandler, error);
        return failed(error, action);
      }),
    );

  const requests = asList(effect.on);
  const isRequest = (action: object): boolean => requests.some(({ type }) => type === (action as Action).type);

  return createEffect(() => {
    const actions = actions$.pipe(ofType(...requests, ...(effect.overruledBy ?? []))) as Observable<ReturnType<C>>;
    if (effect.sideBySide) return actions.pipe(mergeMap(run));
    return actions.pipe(
      groupBy(effect.latestPer ?? (() => undefined)),
      mergeMap((sameKey$) =>
        sameKey$.pipe(
          effect.throttleMs ? throttleTime(effect.throttleMs) : identity,
          switchMap((action) => (isRequest(action) ? run(action) : EMPTY)),
        ),
      ),
    );
  });
}
