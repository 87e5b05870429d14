/*
 * Keeps the zone controllers of a room for the assignment page and saves changes to them.
 * `loadData` fills `loaded`, from which the server value derives the list that is shown; a toggle
 * changes that list and hands it to `save`. After a successful save the room's entry in the shared
 * store gets the same serial numbers, so other pages agree with the choice.
 */
import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { Observable, Subscription, tap } from 'rxjs';
import { serverValue } from '../../../base/server-value';
import { RoomsAndDevicesFacade } from '../../../core/devices/rooms-and-devices.facade';
import { CurrentRoom } from '../room/current-room.service';
import { RoomZoneController, ZoneControllerApiService } from './zone-controller-api.service';

/** The zone controllers of one Lumo room. A choice shows at once, and is taken back when the backend refuses it. */
@Injectable()
export class ZoneControllerAssignmentLineLumoStateService {
  private readonly roomsAndDevices = inject(RoomsAndDevicesFacade);
  private readonly api = inject(ZoneControllerApiService);
  /**
   * The id is read once, when the service is created. An instance therefore stays with that room
   * and must not outlive its page.
   */
  private readonly roomId = inject(CurrentRoom).id();
  private readonly loaded = signal<RoomZoneController[] | undefined>(undefined);
  private readonly list = serverValue(
    () => this.loaded() ?? [],
    (controllers) => this.save(controllers),
    { reload: () => this.loadStored(), readFirst: true },
  );
  private load?: Subscription;

  readonly zoneControllers = this.list.shown;
  readonly isSaving = this.list.busy;
  readonly hasFailed = signal(false);
  /**
   * An empty list counts as loaded, because an array is truthy. Loading again after a success does
   * not bring this state back, since the old list stays until the new one arrives.
   */
  readonly isLoading = computed(() => !this.loaded() && !this.hasFailed());

  constructor() {
    inject(DestroyRef).onDestroy(() => this.load?.unsubscribe());
  }

  loadData(): void {
    // Dropping the earlier request keeps its late answer from overwriting the newer one.
    this.load?.unsubscribe();
    this.hasFailed.set(false);
    this.load = this.loadStored().subscribe({ error: () => this.hasFailed.set(true) });
  }

  toggleZoneController(serialNumber: string): void {
    // The target state is fixed here, from what is shown, and not flipped inside the callback.
    // Applying the change to another list thus gives the same result. A serial number that is not
    // in the list changes no entry.
    const isAssigned = !this.zoneControllers().find((entry) => entry.serialNumber === serialNumber)?.isAssigned;
    void this.list.change((controllers) =>
      controllers.map((entry) => (entry.serialNumber === serialNumber ? { ...entry, isAssigned } : entry)),
    );
  }

  private loadStored(): Observable<unknown> {
    return this.api.getZoneControllers(this.roomId).pipe(tap((controllers) => this.loaded.set(controllers)));
  }

  /** The backend takes the whole list, the fixed controller included. */
  private save(controllers: readonly RoomZoneController[]) {
    const { roomId } = this;
    // With a and c assigned and b not, this gives ['a', 'c']. Unassigning the last one sends an
    // empty list.
    const zoneControllers = controllers.filter(({ isAssigned }) => isAssigned).map(({ serialNumber }) => serialNumber);
    return this.api
      .setZoneControllers(roomId, zoneControllers)
      .pipe(tap(() => this.roomsAndDevices.storeRoomData(roomId, { zoneControllers })));
  }
}
