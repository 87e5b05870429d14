import { Injectable, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DhwChange, DhwChanges } from '../../core/hot-water/dhw-changes.service';
import { DhwStateService } from '../../core/hot-water/dhw-state.service';
import { DomesticHotWaterAvailabilityStateService } from '../../core/hot-water/domestic-hot-water-availability-state.service';
import { DhwState } from '../../core/hot-water/hot-water';
import { ControlDraft } from '../room-control/control-draft';

/** The draft of both panels of hot water: one has a slider, the other a switch. */
@Injectable()
export class DhwDraft extends ControlDraft<DhwState, DhwChange> {
  private readonly dhw = inject(DhwStateService);
  private readonly availability = inject(DomesticHotWaterAvailabilityStateService);
  readonly change = inject(DhwChanges);
  readonly stored = toSignal(this.dhw.dhwState$);
  readonly isLoading = toSignal(this.dhw.isLoading$, { initialValue: false });

  /** What a change sets. */
  readonly savedState = computed(() => {
    const state = this.stored();
    return state && [state.uiState, state.setpoint];
  });
  private readonly hasFailed = signal(false);
  /** The last load failed, and there is nothing to show from an earlier one. */
  readonly isUnreachable = computed(() => !this.stored() && this.hasFailed());
  /** As the switch stands. */
  readonly isOff = computed(() => this.record()?.uiState === 'OFF');
  /** The user has chosen a temperature, and the home has not answered yet. */
  readonly isAdjusted = computed(() => this.isTouched() || 'setpoint' in (this.change.latest() ?? {}));

  constructor() {
    super();
    this.load();
  }

  load(): void {
    this.dhw.loadDhwState().subscribe({ next: () => this.hasFailed.set(false), error: () => this.hasFailed.set(true) });
  }

  loadAgain(): void {
    // The kind of hot water may have failed, too, and it decides which panel this home has.
    this.availability.loadData();
    this.load();
  }

  /** Up is always the schedule: nothing else switches this hot water on. */
  toggle(isOff: boolean): void {
    this.change.sendLater({ mode: isOff ? 'OFF' : 'SCHEDULE' }, 300);
  }

  protected askForSlider(): void {
    const temperature = this.slider.getCurrentTemperatureObject();
    if (temperature) this.change.sendLater({ setpoint: temperature.value }, 1500);
  }

  protected withSlider(state: DhwState): DhwState {
    return { ...state, setpoint: this.slider.getCurrentTemperatureObject()?.value };
  }

  /** What the schedule will do, and whether a boost is possible, only the home knows. */
  protected after(state: DhwState, change: DhwChange): DhwState {
    if ('setpoint' in change) return { ...state, setpoint: change.setpoint };
    const isOff = change.mode === 'OFF';
    const isSwitched = isOff || (change.mode === 'SCHEDULE' && state.uiState === 'OFF');
    return isSwitched ? { ...state, uiState: isOff ? 'OFF' : 'SCHEDULE_OFF', nextStateChange: undefined } : state;
  }

  protected setUp({ uiState, setpoint, setpointConstraints, nextStateChange: expiry }: DhwState): void {
    if (setpointConstraints) {
      const { min, max } = setpointConstraints;
      const isUnset = uiState === 'NONE' && !this.isAdjusted();
      this.slider.setupTemperatureValuesForHeating({ min, max, step: 1, offValue: min }, isUnset, setpoint ?? min);
    }
    if (!expiry) return;
    const resolvedTimestamp = new Date();
    const remainingTimeInSeconds = (new Date(expiry).getTime() - resolvedTimestamp.getTime()) / 1000;
    this.countdown.init({ type: 'TIMER', remainingTimeInSeconds, expiry, resolvedTimestamp });
  }
}
