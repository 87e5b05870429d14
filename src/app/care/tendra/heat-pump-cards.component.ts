import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PublicHeatPumpApi } from '../../core/heat-pump/public-heat-pump-api.service';
import { HeatPumpEfficiencyCardComponent, HeatPumpStateCardComponent } from '../../heat-pump';

/** Holds everything of the Tendra page that needs the heat pump's code, which other homes then never fetch. */
@Component({
  selector: 'app-heat-pump-cards',
  imports: [HeatPumpEfficiencyCardComponent, HeatPumpStateCardComponent],
  template: `
    <app-heat-pump-state-card />
    @if (supportsEfficiency()) {
      <app-heat-pump-efficiency-card />
    }
  `,
  host: { class: 'settings-form' },
})
export class HeatPumpCardsComponent {
  private readonly heatPump = inject(PublicHeatPumpApi);

  protected readonly supportsEfficiency = toSignal(this.heatPump.supportsCalculatingEnergyEfficiency$);

  constructor() {
    this.heatPump.initializeHeatPump();
  }
}
