import { Injectable, computed, inject } from '@angular/core';
import { HeatPumpDetails } from '../../../core/heat-pump/heat-pump';
import { HeatPumpChanges, HeatingChange } from '../../../core/heat-pump/heat-pump-changes.service';
import { TerminationCountdown } from '../../../home';
import { HeatPumpDraft } from '../heat-pump-draft';
import {
  Termination,
  heatPumpAfter,
  injectLastTermination,
  isSettingChange,
  sliderSetting,
  terminationFor,
} from './manual-control';

/** The draft of the heat pump's room heating. */
@Injectable()
export class HeatingDraft extends HeatPumpDraft<HeatingChange> {
  private readonly lastTermination = injectLastTermination();
  private lastChosen?: Termination;
  readonly change = inject(HeatPumpChanges).heating;
  /** What the schedule will set only the backend knows, so the panel stays as it is until the load shifting has ended. */
  readonly isEndingLoadShifting = computed(() => 'loadShifting' in (this.change.sent() ?? {}));

  constructor() {
    super();
    void this.lastTermination.read().then((stored) => (this.lastChosen ??= stored));
    this.loadUnlessDue();
  }

  /** Ends what keeps the heating from its schedule: load shifting, or manual control. */
  resume(): void {
    if (this.record()!.heating.loadShiftingActive) return this.change.sendNow({ loadShifting: false });
    // Manual control that has not been sent yet needs no end.
    if (this.change.isSettled() && !this.stored()!.heating.manualControlTermination) return this.change.drop();
    this.change.sendNow({ manualControl: null });
  }

  /** Sends what is on screen: a temperature that was just set goes along. */
  endWith({ type, duration }: TerminationCountdown): void {
    const { setting } = this.record()!.heating;
    const termination: Termination =
      type === 'TIMER' ? { type, durationInSeconds: duration } : { type: type === 'MANUAL' ? type : 'NEXT_TIME_BLOCK' };
    this.change.sendNow({ manualControl: { setting, termination } });
    this.lastChosen = termination;
    this.lastTermination.write(termination);
  }

  protected askForSlider(): void {
    const setting = sliderSetting(this.slider);
    if (this.change.isSettled() && !isSettingChange(this.stored()!.heating.setting, setting)) return this.change.drop();
    const termination = terminationFor(setting, this.record()!.heating, this.lastChosen);
    this.change.sendLater({ manualControl: { setting, termination } }, 1500);
  }

  /** Whoever turns the heating takes it out of its standby. */
  protected withSlider(heatPump: HeatPumpDetails): HeatPumpDetails {
    const setting = sliderSetting(this.slider);
    return { ...heatPump, heating: { ...heatPump.heating, setting, standbyActive: false } };
  }

  protected after(heatPump: HeatPumpDetails, change: HeatingChange): HeatPumpDetails {
    return 'manualControl' in change ? heatPumpAfter(heatPump, change.manualControl) : heatPump;
  }

  protected setUp({ heating }: HeatPumpDetails): void {
    const { setting, capabilities, manualControlTermination, loadShiftingTermination } = heating;
    const range = capabilities?.temperatureRangeInCelsius;
    if (range) {
      const offValue = range.min - 1;
      const value = setting.temperature?.value || offValue;
      this.slider.setupTemperatureValuesForHeating({ ...range, offValue }, setting.power === 'OFF', value);
    }
    const end = manualControlTermination ?? loadShiftingTermination;
    if (!end) return;
    this.countdown.init({
      type: manualControlTermination?.type ?? 'TIMER',
      remainingTimeInSeconds: end.remainingTimeInSeconds,
      expiry: end.projectedExpiry,
      resolvedTimestamp: end.resolvedTimeStamp,
    });
  }
}
