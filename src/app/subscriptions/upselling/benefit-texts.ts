/*
 * Holds the texts that advertise the subscription and picks those that suit the home. The choice
 * is a signal, so it follows changes to the home, its rooms and its free features.
 */
import { Signal, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HomeFacade } from '../../core/home/home.facade';
import { homeHasPre2025FreeFeaturesSignal } from '../../core/skills/home-skills';

/**
 * The texts are translated once, when this module is evaluated, so translations must be loaded
 * before it is imported.
 */
export const BENEFITS = {
  presence: $localize`Turns the heating down when the last person leaves`,
  openWindow: $localize`Stops heating a room while its window is open`,
  flowTemperature: $localize`Adapts the flow temperature to the weather`,
  airComfort: $localize`Rates the air in your rooms with Air Comfort`,
  costs: $localize`Shows what your heating uses and costs`,
  care: $localize`Tells you when something is wrong with your heating`,
  everybody: $localize`One subscription for everybody in your home`,
};

/** What the subscription does for this home, and nothing that the home could not use. For injection contexts. */
export function homeBenefits(): Signal<string[]> {
  const homeFacade = inject(HomeFacade);
  const home = toSignal(homeFacade.home$);
  const hasNoRooms = toSignal(homeFacade.hasHeatPumpAndNoRooms$);
  const hasFreeFeatures = homeHasPre2025FreeFeaturesSignal();
  // The order here is the order on screen. A failed condition leaves a value that is no string,
  // which the filter removes. Until the home arrives, only presence, openWindow and everybody can
  // show.
  return computed(() =>
    [
      BENEFITS.presence,
      !hasNoRooms() && BENEFITS.openWindow,
      home()?.supportsFlowTemperatureOptimization && BENEFITS.flowTemperature,
      home()?.isAirComfortEligible && !hasNoRooms() && !hasFreeFeatures() && BENEFITS.airComfort,
      home()?.isValtryEligible && BENEFITS.costs,
      home()?.incidentDetection.supported && BENEFITS.care,
      BENEFITS.everybody,
    ].filter((text) => typeof text === 'string'),
  );
}
