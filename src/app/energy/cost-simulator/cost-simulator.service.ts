import { Injectable, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map, take } from 'rxjs';
import { LoadStatus, keyedLoader } from '../../base/keyed-loader';
import { DeltaPerRoom, EstimatedCosts } from '../../core/energy/consumption';
import { EnergyInsightsApiService } from '../../core/energy/energy-insights-api.service';
import { whenNotFound } from '../../core/http/has-status';
import { Room } from '../../core/rooms/room';
import { RoomFacade } from '../../core/rooms/room.facade';

/** Changes over the next 30 days; below zero is a saving. Absent where the backend has no estimate. */
export interface CostSimulatorTotal {
  costsInCentsDelta?: number;
  consumptionDelta?: number;
}

export type HeatingRoomWithCosts = Room & CostSimulatorTotal & { temperatureDelta: number };

const FIRST_DELTA = -1;
const NO_ESTIMATE: EstimatedCosts = { consumptionUnit: 'kWh', estimationPerZone: [] };

/** The cards show each room's consumption as a whole number, and the total is the sum of what they show. */
export function totalOf(rooms: readonly CostSimulatorTotal[]): CostSimulatorTotal {
  if (!rooms.some((room) => room.consumptionDelta !== undefined && room.costsInCentsDelta !== undefined)) return {};
  return {
    costsInCentsDelta: rooms.reduce((sum, room) => sum + (room.costsInCentsDelta ?? 0), 0),
    consumptionDelta: rooms.reduce((sum, room) => sum + Math.round(room.consumptionDelta ?? 0), 0),
  };
}

/** One simulation, which starts with every heating room one degree cooler. It changes nothing in the home. */
@Injectable()
export class CostSimulatorService {
  private readonly api = inject(EnergyInsightsApiService);
  private readonly roomFacade = inject(RoomFacade);
  private readonly haveRoomsFailed = toSignal(this.roomFacade.hasLoadFailed$);
  private readonly rooms = toSignal(
    this.roomFacade.rooms$.pipe(
      take(1),
      map((rooms) => rooms.filter(({ type }) => type === 'HEATING')),
    ),
  );
  private readonly wanted = linkedSignal((): DeltaPerRoom | undefined => {
    const rooms = this.rooms();
    return rooms?.length ? Object.fromEntries(rooms.map(({ id }) => [id, FIRST_DELTA])) : undefined;
  });
  private readonly estimate = keyedLoader({
    key: this.wanted,
    load: (deltas) => this.api.getEstimatedCosts(deltas).pipe(whenNotFound(NO_ESTIMATE)),
  });
  /** After a failed estimate the steppers go back to the differences that the shown figures belong to. */
  private readonly deltas = computed(() =>
    this.estimate.status() === 'failed' ? this.estimate.latest()?.key : this.wanted(),
  );

  /** Undefined until the first estimate is there. */
  readonly heatingRoomsWithCosts = computed((): HeatingRoomWithCosts[] | undefined => {
    if (this.rooms()?.length === 0) return [];
    const estimates = this.estimate.latest()?.value.estimationPerZone;
    if (!estimates) return undefined;
    return this.rooms()?.map((room) => {
      const estimate = estimates.find(({ zone }) => zone === room.id);
      return {
        ...room,
        costsInCentsDelta: estimate?.costInCents ?? undefined,
        consumptionDelta: estimate?.consumption ?? undefined,
        temperatureDelta: this.deltas()?.[room.id] ?? FIRST_DELTA,
      };
    });
  });
  readonly totalDelta = computed(() => totalOf(this.heatingRoomsWithCosts() ?? []));
  readonly consumptionUnit = computed(() => this.estimate.latest()?.value.consumptionUnit);
  /** Of the first estimate. Later ones leave the cards in place. */
  readonly state = computed((): LoadStatus => {
    if (this.heatingRoomsWithCosts()) return 'ready';
    return this.estimate.status() === 'failed' || this.haveRoomsFailed() ? 'failed' : 'loading';
  });
  readonly isLoading = computed(() => this.state() === 'loading' || this.estimate.status() === 'loading');

  setDeltaTemperature(roomId: number, delta: number): void {
    this.wanted.set({ ...this.deltas(), [roomId]: delta });
  }

  retry(): void {
    if (this.rooms()) this.estimate.reload();
    else this.roomFacade.loadAllRooms();
  }
}
