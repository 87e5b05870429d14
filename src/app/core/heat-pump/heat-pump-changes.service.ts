import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PendingChange } from '../store/pending-change';
import { HeatPumpManualControl } from './heat-pump';
import { HeatPumpFacade } from './heat-pump.facade';

/** Null returns the heating to its schedule. */
export type HeatingChange = { manualControl: HeatPumpManualControl | null } | { loadShifting: false };
export type HotWaterChange = { isOff: boolean } | { boost: true };

/** What the user last asked of the heating and of the hot water. */
@Injectable({ providedIn: 'root' })
export class HeatPumpChanges {
  private readonly facade = inject(HeatPumpFacade);
  private readonly heatPump = toSignal(this.facade.heatPump$);

  readonly heating = new PendingChange<HeatingChange>((change) => {
    if ('loadShifting' in change) this.facade.cancelLoadShifting();
    else this.facade.updateManualControl(change.manualControl);
  }, this.heatPump);

  readonly hotWater = new PendingChange<HotWaterChange>((change) => {
    if ('boost' in change) this.facade.boostHotWater();
    else this.facade.updateHotWaterOffState(change.isOff);
  }, this.heatPump);
}
