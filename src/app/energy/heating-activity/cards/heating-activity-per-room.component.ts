/*
 * Shows a card with the share of each room in the heating activity, as a chart and as a list of
 * names and percentages. The same input feeds both. Null stands for a period without heating and
 * brings up a text in place of the list.
 */
import { Component, input } from '@angular/core';
import { formatPercent } from '../../../base/format-number';
import { CardTitleComponent } from '../../../ui-kit/lists/card-title.component';
import { CardComponent } from '../../../ui-kit/lists/card.component';
import { ZoneHeatingActivity } from '../room-shares';
import { HeatingActivityPerRoomChartComponent } from './heating-activity-per-room-chart.component';

@Component({
  selector: 'app-heating-activity-per-room',
  imports: [CardComponent, CardTitleComponent, HeatingActivityPerRoomChartComponent],
  template: `
    <app-card backgroundColor="secondary-lvl-1" [showShadow]="false">
      <app-card-title i18n>Activity per room</app-card-title>
      <app-heating-activity-per-room-chart [activityByZones]="activityByZones()" />
      @if (activityByZones(); as rooms) {
        <ul>
          @for (room of rooms; track room.zoneId) {
            <li>
              <span class="name">{{ room.zoneName }}</span>
              @if (room.isAlmostZeroShare) {
                <span class="share" i18n>Less than 1%</span>
              } @else {
                <span class="share">{{ formatPercent(room.heatingShare) }}</span>
              }
            </li>
          }
        </ul>
      } @else {
        <p class="none" i18n>No heating was recorded in this period.</p>
      }
    </app-card>
  `,
  styleUrl: '../room-rows.css',
})
export class HeatingActivityPerRoomComponent {
  /**
   * Pass null, not an empty list, when there is nothing to show: an empty list is truthy, so the
   * template would render an empty list without the text.
   */
  readonly activityByZones = input.required<readonly ZoneHeatingActivity[] | null>();
  /**
   * A template reaches only members of its class, so the imported function is repeated as a field.
   */
  protected readonly formatPercent = formatPercent;
}
