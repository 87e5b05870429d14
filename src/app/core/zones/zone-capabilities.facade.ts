import { Injectable, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, switchMap, take } from 'rxjs';
import { ZoneCapabilities } from './zone';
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
}
