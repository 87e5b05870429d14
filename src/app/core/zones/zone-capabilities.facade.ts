import { Injectable, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, switchMap, take } from 'rxjs';
import { applyTemperaturePrecision } from './apply-temperature-precision';
import { ZoneCapabilities, ZoneState, ZoneStateEntity } from './zone';
import { ZoneCapabilitiesActions } from './zone.actions';
import { selectAllZoneCapabilities, selectHasLoadedZoneCapabilities } from './zone-capabilities.slice';

@Injectable({ providedIn: 'root' })
export class ZoneCapabilitiesFacade {
  private readonly store = inject(Store);

  /** True, once, as soon as capabilities have loaded. */
  readonly hasLoaded$ = this.store.select(selectHasLoadedZoneCapabilities).pipe(filter(Boolean), take(1));
  readonly zoneCapabilities$ = this.hasLoaded$.pipe(switchMap(() => this.store.select(selectAllZoneCapabilities)));

  private readonly capabilities = this.store.selectSignal(selectAllZoneCapabilities);

  loadAllZoneCapabilities(zoneIds: number[]): void {
    this.store.dispatch(
      zoneIds.length
        ? ZoneCapabilitiesActions.loadAllData({ zoneIds })
        : ZoneCapabilitiesActions.allDataLoaded({ zoneCapabilityEntities: [] }),
    );
  }

  loadZoneCapability(zoneId: number): void {
    this.store.dispatch(ZoneCapabilitiesActions.loadZoneCapabilities({ zoneId }));
  }

  /** At once; nothing while they have not arrived. */
  getZoneCapabilitiesById(zoneId: number): ZoneCapabilities | undefined {
    return this.capabilities().find(({ id }) => id === zoneId)?.zoneCapabilities;
  }

  /** What the store keeps of a zone state that has just arrived. Its temperatures get the step of their zone, if known. */
  toEntity(current: ZoneState): ZoneStateEntity {
    const capabilities = this.getZoneCapabilitiesById(current.id);
    if (capabilities) applyTemperaturePrecision(current, capabilities);
    return { id: current.id, current };
  }
}
