import { ActionCreator, ReducerTypes } from '@ngrx/store';

/** The two reducers of a flag that is true from a request until its end. */
export function busyFlag<S extends object>(
  flag: keyof S,
  actions: { on: readonly ActionCreator[]; off: readonly ActionCreator[] },
): ReducerTypes<S, readonly ActionCreator[]>[] {
  const setTo = (value: boolean, creators: readonly ActionCreator[]): ReducerTypes<S, readonly ActionCreator[]> => ({
    types: creators.map(({ type }) => type),
    reducer: (state) => ({ ...(state as S), [flag]: value }),
  });
  return [setTo(true, actions.on), setTo(false, actions.off)];
}
