import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { HeatPumpDetails } from '../../core/heat-pump/heat-pump';
import { HeatPumpFacade } from '../../core/heat-pump/heat-pump.facade';
import { HeatPumpRefreshService } from '../../core/heat-pump/heat-pump.refresher';
import { ControlDraft } from '../../home';

/** What the panels of the heat pump share, whichever part of it they control. */
export abstract class HeatPumpDraft<C extends object = object> extends ControlDraft<HeatPumpDetails, C> {
  private readonly facade = inject(HeatPumpFacade);
  private readonly refresher = inject(HeatPumpRefreshService);

  readonly stored = toSignal(this.facade.heatPump$.pipe(map((heatPump) => heatPump ?? undefined)));
  readonly isMissing = toSignal(this.facade.isMissing$, { requireSync: true });
  readonly isProcessing = toSignal(this.facade.isProcessing$, { requireSync: true });

  load(): void {
    this.facade.loadHeatPump();
  }

  /** For the panels that are refreshed: a refresher that is due loads the heat pump within a second by itself. */
  protected loadUnlessDue(): void {
    if (!this.refresher.isDueForRefresh()) this.load();
  }
}
