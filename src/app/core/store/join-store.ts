import { EnvironmentInjector, EnvironmentProviders, createEnvironmentInjector, inject } from '@angular/core';

/**
 * Adds slices and effects to the running store, for the life of the page. A facade calls it in its constructor, so its
 * data is fetched with its first user and is there wherever it is injected:
 * `joinStore(provideState(feature), provideEffects(FeatureEffects))`.
 */
export function joinStore(...providers: EnvironmentProviders[]): void {
  createEnvironmentInjector(providers, inject(EnvironmentInjector));
}
