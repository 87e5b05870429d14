import { Injectable, computed, inject } from '@angular/core';
import { HeatPumpDetails } from '../../../core/heat-pump/heat-pump';
import { HeatPumpChanges, HotWaterChange } from '../../../core/heat-pump/heat-pump-changes.service';
import { HeatPumpDraft } from '../heat-pump-draft';

const withOff = (heatPump: HeatPumpDetails, manualOffActive: boolean): HeatPumpDetails => ({
  ...heatPump,
  domesticHotWater: { ...heatPump.domesticHotWater, manualOffActive },
});

/** The draft of the heat pump's hot water. */
@Injectable()
export class HotWaterDraft extends HeatPumpDraft<HotWaterChange> {
  readonly change = inject(HeatPumpChanges).hotWater;
  /** The backend may still refuse it, because the tank is full. */
  readonly isStartingBoost = computed(() => 'boost' in (this.change.sent() ?? {}));

  constructor() {
    super();
    this.loadUnlessDue();
  }

  protected askForSlider(): void {
    const isOff = this.slider.isAtOffValue();
    const isStored = this.change.isSettled() && isOff === this.stored()!.domesticHotWater.manualOffActive;
    if (!isStored) this.change.sendNow({ isOff });
  }

  protected withSlider(heatPump: HeatPumpDetails): HeatPumpDetails {
    return withOff(heatPump, this.slider.isAtOffValue());
  }

  protected after(heatPump: HeatPumpDetails, change: HotWaterChange): HeatPumpDetails {
    return withOff(heatPump, 'isOff' in change && change.isOff);
  }

  protected setUp({ domesticHotWater }: HeatPumpDetails): void {
    this.slider.setupTemperatureValuesForHotWater(domesticHotWater.manualOffActive);
  }
}
