import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EquiraHpService } from '../../core/equira/equira-hp.service';
import { PublicHeatPumpApi } from '../../core/heat-pump/public-heat-pump-api.service';

/** The Equira state for a screen. It starts the load where there is no state yet. For injection contexts. */
export function equiraSignals() {
  const service = inject(EquiraHpService);
  return {
    service,
    state: toSignal(service.state$),
    isLoading: toSignal(service.isLoading$, { requireSync: true }),
    hasFailed: toSignal(service.loadFailed$, { requireSync: true }),
    hasSkill: toSignal(service.homeHasEquiraHpSkill$),
  };
}

/** What Equira's screens read of the heat pump; undefined until that has loaded. For injection contexts. */
export function heatPumpSignals() {
  const api = inject(PublicHeatPumpApi);
  return {
    load: () => api.initializeHeatPump(),
    isLoading: toSignal(api.isLoading$, { initialValue: false }),
    isConnected: toSignal(api.isConnected$),
    isCooling: toSignal(api.isInCoolingMode$),
    hasHeating: toSignal(api.isHeatingAvailable$),
    hasHotWater: toSignal(api.isHotWaterAvailable$),
  };
}
