import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EMPTY, catchError, filter, switchMap, timer } from 'rxjs';
import { startQuietly } from '../../base/quietly';
import { whileBusy } from '../../base/streams';
import { isNumber } from '../../base/values';
import { HeatPumpState } from '../../core/heat-pump/heat-pump';
import { HeatPumpApiService } from '../../core/heat-pump/heat-pump-api.service';
import { LoadingSpinnerComponent } from '../../ui-kit/buttons/loading-spinner.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { CardTitleComponent } from '../../ui-kit/lists/card-title.component';
import { CardComponent } from '../../ui-kit/lists/card.component';
import { StateCardSideComponent } from './state-card-side.component';

const POLL_MS = 60_000;
const BEFORE_FIRST_REPLY: HeatPumpState = { connectionState: 'DISCONNECTED' };

/** What the heat pump heats at this moment, and the electricity that it draws. */
@Component({
  selector: 'app-heat-pump-state-card',
  imports: [CardComponent, CardTitleComponent, LoadingSpinnerComponent, StateCardSideComponent, SvgSymbolDirective],
  templateUrl: './heat-pump-state-card.component.html',
  styleUrl: './heat-pump-state-card.component.css',
})
export class HeatPumpStateCardComponent {
  private readonly api = inject(HeatPumpApiService);

  protected readonly isLoading = signal(false);
  private readonly state = toSignal(
    timer(0, POLL_MS).pipe(
      filter(() => !document.hidden),
      switchMap(() =>
        startQuietly(() => this.api.loadHeatPumpState()).pipe(
          whileBusy({ next: (isLoading) => this.isLoading.set(isLoading) }),
          catchError(() => EMPTY),
        ),
      ),
    ),
    { initialValue: BEFORE_FIRST_REPLY },
  );

  protected readonly isHeatingActive = computed(() => this.runs('HEATING'));
  protected readonly isHotWaterActive = computed(() => this.runs('DOMESTIC_HOT_WATER'));
  protected readonly consumption = computed(() => {
    const watts = this.state().currentElectricityConsumptionInWatts;
    return `${isNumber(watts) ? Math.round(watts) : '--'} W`;
  });

  private runs(operation: HeatPumpState['operationState']): boolean {
    const { operationState } = this.state();
    return operationState === operation || operationState === 'HEATING_AND_DOMESTIC_HOT_WATER';
  }
}
