import { Injectable, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject, Observable, Subject, combineLatest, filter, map } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { TemperatureUnit, homeTemperatureUnit } from '../../base/temperature/temperature';
import { isNumber, roundToDecimals } from '../../base/values';
import { Room } from '../../core/rooms/room';
import { AcCapabilityRules } from '../../core/zones/ac-capability-rules';
import { ZoneSetting } from '../../core/zones/zone';
import { ZoneCapabilitiesFacade } from '../../core/zones/zone-capabilities.facade';

/** In the home's unit. */
export interface TemperatureBoundaries {
  min: number;
  max: number;
  /** The step of the native slider, and the precision of chosen values. */
  step: number;
  /** The position below the lowest temperature that switches off. */
  offValue: number;
}

export interface TemperatureInputValue {
  value: number;
  /** The exact value under the finger, also between two steps, so that colours follow it. */
  valueRaw?: number;
  precision: number;
}

const ON_OFF: TemperatureBoundaries = { min: 0, max: 1, step: 0, offValue: 0 };
const present = <T>(value: T | null | undefined): value is T => value !== null && value !== undefined;

export const boundariesOf = ({
  min,
  max,
  step,
}: {
  min: number;
  max: number;
  step: number;
}): TemperatureBoundaries => ({
  min,
  max,
  step: homeTemperatureUnit() === TemperatureUnit.CELSIUS ? step : 1,
  offValue: min - 1,
});

/** The one value that an open control panel sets, and its limits. Each panel provides its own. */
@Injectable()
export class TemperatureInputService {
  private readonly CLASS_NAME = 'TemperatureInputService';
  private readonly capabilities = inject(ZoneCapabilitiesFacade);
  private readonly value = new BehaviorSubject<TemperatureInputValue | null>(null);
  private readonly boundaries = new BehaviorSubject<TemperatureBoundaries | null>(null);
  private readonly moved = new Subject<void>();

  /** The user has chosen another value. Setting a panel up does not count. */
  readonly moved$ = this.moved.asObservable();
  readonly temperature$: Observable<TemperatureInputValue> = this.value.pipe(filter(present));
  readonly temperature = toSignal(this.value, { requireSync: true });
  readonly boundaries$: Observable<TemperatureBoundaries> = this.boundaries.pipe(filter(present));

  /** How far up the slider stands, from 0 to 1. The panel's rings spread from there. */
  readonly position = signal(0);

  setupTemperatureValuesForHeating(boundaries: TemperatureBoundaries, isOff: boolean, temperature: number): void {
    this.boundaries.next(boundaries);
    this.publish(isOff ? boundaries.offValue : temperature);
  }

  /** Air conditioning: whether and how far a temperature can be set depends on the mode. */
  setupTemperatureValuesForFrim(
    { id, type }: Pick<Room, 'id' | 'type'>,
    { power, temperature, mode }: ZoneSetting,
  ): void {
    const capabilities = this.capabilities.getZoneCapabilitiesById(id);
    if (!capabilities) AppLogger.warn(this.CLASS_NAME, `No zone capabilities found for zone ${id}`)();
    const scale = AcCapabilityRules.temperatureScale(type, capabilities, mode);
    if (!scale) {
      this.value.next(null);
      return;
    }
    const boundaries = boundariesOf(scale);
    this.boundaries.next(boundaries);
    this.publish(power === 'OFF' ? boundaries.offValue : (temperature?.value ?? boundaries.min));
  }

  setupTemperatureValuesForHotWater(isOff: boolean): void {
    this.boundaries.next(ON_OFF);
    this.publish(isOff ? 0 : 1);
  }

  updateTemperature(value: number, raw?: number): void {
    const before = this.value.value?.value;
    this.publish(value, raw);
    if (this.value.value?.value !== before) this.moved.next();
  }

  getOffValue(): number | undefined {
    return this.boundaries.value?.offValue;
  }

  isAtOffValue(): boolean {
    return this.value.value?.value === this.getOffValue();
  }

  isAtOffValueAsync(): Observable<boolean> {
    return combineLatest([this.temperature$, this.boundaries$]).pipe(
      map(([{ value }, { offValue }]) => value === offValue),
    );
  }

  getCurrentTemperatureObject(): TemperatureInputValue | null {
    return this.value.value;
  }

  private publish(value: number, raw?: number): void {
    const precision = this.boundaries.value?.step ?? 1;
    const valueRaw = isNumber(raw) ? this.cleanRaw(raw) : undefined;
    this.value.next({ value: this.limit(value), precision, ...(valueRaw !== undefined && { valueRaw }) });
  }

  private limit(value: number): number {
    const boundaries = this.boundaries.value;
    if (!boundaries) return value;
    return value < boundaries.offValue ? boundaries.min : Math.min(value, boundaries.max);
  }

  /** Near the lower end there are whole degrees only. */
  private cleanRaw(raw: number): number {
    const limited = this.limit(roundToDecimals(raw, 2));
    const whole = Math.round(limited);
    return whole <= (this.boundaries.value?.min ?? -Infinity) ? whole : limited;
  }

  // Nothing uses what follows. It completes what is offered here.

  hasTemperature(): boolean {
    return this.value.value !== null;
  }
}
