import { Injectable, computed, effect, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { combineLatest, scan } from 'rxjs';
import { HeatPumpFacade } from '../../core/heat-pump/heat-pump.facade';
import { HeatPumpRefreshService } from '../../core/heat-pump/heat-pump.refresher';
import { settledSignal } from '../../home';

/** The heat pump as one open panel sees it. Each panel provides its own. */
@Injectable()
export class HeatPumpPanelService {
  private readonly facade = inject(HeatPumpFacade);
  private readonly refresher = inject(HeatPumpRefreshService);

  /** The backend's last answer. */
  readonly stored = toSignal(this.facade.heatPump$, { requireSync: true });
  readonly isMissing = toSignal(this.facade.isMissing$, { requireSync: true });
  readonly isProcessing = toSignal(this.facade.isProcessing$, { requireSync: true });
  /** From the request of a change to the end of the reload that follows it. */
  readonly isSaving = toSignal(
    combineLatest([this.facade.isUpdating$, this.facade.isProcessing$]).pipe(
      scan((wasSaving, [isUpdating, isProcessing]) => isUpdating || (wasSaving && isProcessing), false),
    ),
    { requireSync: true },
  );
  readonly isTouched = signal(false);
  /** A change has been made and is not sent yet. */
  readonly isWaiting = signal(false);
  readonly isChanging = computed(() => this.isTouched() || this.isWaiting() || this.isSaving());
  readonly settled = settledSignal(this.stored, this.isChanging);

  constructor() {
    effect(() => (this.isChanging() ? this.refresher.deactivate() : this.refresher.activate()));
  }

  load(): void {
    this.facade.loadHeatPump();
  }

  /** For the panels that are refreshed: a refresher that is due loads the heat pump within a second by itself. */
  loadUnlessDue(): void {
    if (!this.refresher.isDueForRefresh()) this.load();
  }
}
