import { Component, computed, inject, input, model } from '@angular/core';
import { CardComponent } from '../../ui-kit/lists/card.component';
import { CurrencyService } from '../data/currency.service';
import { consumptionChange, costChange } from './change-texts';
import { TemperatureSelectorComponent } from './temperature-selector.component';

@Component({
  selector: 'app-cost-simulator-room-card',
  imports: [CardComponent, TemperatureSelectorComponent],
  template: `
    <app-card [showShadow]="false">
      <div class="row">
        <div class="room">
          <h3>{{ roomName() }}</h3>
          @if (hasEstimate()) {
            <p>{{ change() }}</p>
          }
        </div>
        @if (hasEstimate()) {
          <app-temperature-selector [step]="0.5" [min]="-5" [max]="5" [(temperature)]="temperatureDelta" />
        } @else {
          <span i18n>No data</span>
        }
      </div>
    </app-card>
  `,
  styles: `
    :host {
      display: block;
    }
    :host([aria-disabled]) {
      opacity: 0.4;
    }
    .row {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
      align-items: center;
      min-height: 44px;
    }
    .room {
      flex: 1000 1 8.5em;
      min-width: 0;
    }
    app-temperature-selector {
      flex: 1 0 auto;
    }
    h3 {
      font: inherit;
      font-weight: 600;
    }
    p {
      font: var(--kvd-text-caption);
      color: var(--color-text-secondary);
    }
  `,
  host: { role: 'group', '[attr.aria-label]': 'roomName()', '[attr.aria-disabled]': '!hasEstimate() || null' },
})
export class CostSimulatorRoomCardComponent {
  readonly roomName = input.required<string>();
  readonly costsInCentsDelta = input<number>();
  readonly consumptionDelta = input<number>();
  readonly consumptionUnit = input<string>();
  readonly temperatureDelta = model.required<number>();

  private readonly currency = inject(CurrencyService).currency;

  protected readonly hasEstimate = computed(() => this.costsInCentsDelta() !== undefined);
  protected readonly change = computed(() => {
    const [consumption, costs] = [this.consumptionDelta() ?? 0, this.costsInCentsDelta() ?? 0];
    // A few cents count towards the total also where the consumption is too small to show.
    if (!consumption && !costs) return $localize`No change`;
    return `${consumptionChange(consumption, this.consumptionUnit())} · ${costChange(costs, this.currency())}`;
  });
}
