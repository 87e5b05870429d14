import {
  EnvironmentInjector,
  EnvironmentProviders,
  createEnvironmentInjector,
  inject,
  provideEnvironmentInitializer,
} from '@angular/core';
import { INIT, ReducerManager, State } from '@ngrx/store';

/**
 * A guard may create a facade while the store is handing out a state. The store adds the new slice only after that, and
 * the facade's selectors would read a slice that is missing. So it is put into the current state at once.
 */
function addToCurrentState(): void {
  const state = inject<State<Record<string, unknown>>>(State).value;
  for (const [name, reducer] of Object.entries(inject(ReducerManager).currentReducers))
    state[name] ??= reducer(undefined, { type: INIT });
}

/**
 * Adds slices and effects to the running store, for the life of the page. A facade calls it in its constructor, so its
 * data is fetched with its first user and is there wherever it is injected:
 * `joinStore(provideState(feature), provideEffects(FeatureEffects))`.
 */
export function joinStore(...providers: EnvironmentProviders[]): void {
  createEnvironmentInjector(
    providers.flatMap((provider) => [provider, provideEnvironmentInitializer(addToCurrentState)]),
    inject(EnvironmentInjector),
  );
}
