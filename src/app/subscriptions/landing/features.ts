import { Signal, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FeatureEligibilityService } from '../../core/eligibility/feature-eligibility.service';
import { HomeFacade } from '../../core/home/home.facade';
import { homeHasPre2025FreeFeaturesSignal } from '../../core/skills/home-skills';

export interface HomeFeatures {
  valtry: boolean;
  tendra: boolean;
  flowTemperature: boolean;
  /** Older homes have kept some features for free. */
  freeFeatures: boolean;
}

/** Which of the subscription's features this home could use. For injection contexts. */
export function homeFeatures(): Signal<HomeFeatures> {
  const home = toSignal(inject(HomeFacade).home$);
  const isEligibleForTendra = toSignal(inject(FeatureEligibilityService).isEligibleForTendra$);
  const hasFreeFeatures = homeHasPre2025FreeFeaturesSignal();
  return computed(() => ({
    valtry: !!home()?.isValtryEligible,
    tendra: !!isEligibleForTendra(),
    flowTemperature: !!home()?.supportsFlowTemperatureOptimization,
    freeFeatures: !!hasFreeFeatures(),
  }));
}
