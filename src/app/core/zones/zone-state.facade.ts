import { Injectable, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { Observable, filter, shareReplay, switchMap, take } from 'rxjs';
import { RoomActions } from '../rooms/room.actions';
import { ZoneStateEntity } from './zone';
import { selectHasLoadedZoneStates, selectZoneStateById } from './zone-state.slice';

/** What the zones of a classic home measure and do. */
@Injectable({ providedIn: 'root' })
export class ZoneStateFacade {
  private readonly store = inject(Store);
  private readonly entities = new Map<number, Observable<ZoneStateEntity>>();

  readonly hasLoaded$ = this.store.select(selectHasLoadedZoneStates).pipe(filter(Boolean), take(1));

  getZoneStateEntity(zoneId: number): Observable<ZoneStateEntity> {
    const entity$ =
      this.entities.get(zoneId) ??
      this.hasLoaded$.pipe(
        switchMap(() => this.store.select(selectZoneStateById(zoneId))),
        filter((entity) => !!entity),
        shareReplay({ bufferSize: 1, refCount: true }),
      );
    this.entities.set(zoneId, entity$);
    return entity$;
  }

  /** The zone's room gets the new state, too. */
  loadZoneState(zoneId: number): void {
    this.store.dispatch(RoomActions.loadData({ roomId: zoneId }));
  }
}
