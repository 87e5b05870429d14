import { Component, computed, input } from '@angular/core';
import { isToday } from '../../base/time/date-time';
import { formattedDate } from '../../base/time/format-date';
import { EcogazStatus } from '../../core/energy/consumption';
import { CardBodyComponent } from '../../ui-kit/lists/card-body.component';
import { CardTitleComponent } from '../../ui-kit/lists/card-title.component';
import { CardComponent } from '../../ui-kit/lists/card.component';

const STATUS_TEXTS: Record<EcogazStatus['status'], string> = {
  GREEN: $localize`:Of the gas network|:Normal`,
  YELLOW: $localize`:Of the gas network|:High demand`,
  ORANGE: $localize`:Of the gas network|:Strained`,
  RED: $localize`:Of the gas network|:Very strained`,
};

/** How strained the gas network will be on the next days. */
@Component({
  selector: 'app-ecogaz-consumption-outlook-card',
  imports: [CardBodyComponent, CardComponent, CardTitleComponent],
  template: `
    <app-card [showShadow]="false">
      <app-card-title i18n>Ecogaz outlook</app-card-title>
      <app-card-body i18n>When the gas network is strained, heating a little less helps everyone.</app-card-body>
      <ul>
        @for (day of days(); track day.date) {
          <li>
            <span class="day">{{ day.name }}</span>
            <span class="status" [class]="day.status">{{ day.text }}</span>
          </li>
        }
      </ul>
    </app-card>
  `,
  styles: `
    :host {
      display: block;
    }
    li,
    .status {
      display: flex;
      gap: 0 8px;
      align-items: center;
    }
    li {
      flex-wrap: wrap;
      justify-content: space-between;
      margin-top: 8px;
    }
    .day::first-letter {
      text-transform: uppercase;
    }
    .status {
      color: var(--color-text-secondary);
    }
    .status::after {
      content: '';
      flex: none;
      width: 12px;
      height: 12px;
      border-radius: 50%;
      background: var(--color-success);
    }
    .YELLOW::after {
      background: #f2cf1f;
    }
    .ORANGE::after {
      background: #f07800;
    }
    .RED::after {
      background: var(--color-error);
    }
  `,
})
export class EcogazConsumptionOutlookCardComponent {
  readonly statusList = input.required<readonly EcogazStatus[]>();

  protected readonly days = computed(() =>
    this.statusList()
      .filter(({ status }) => status in STATUS_TEXTS)
      .map(({ date, status }) => ({
        date,
        status,
        name: isToday(date) ? $localize`Today` : formattedDate(date, 'dddd'),
        text: STATUS_TEXTS[status],
      })),
  );
}
