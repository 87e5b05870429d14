/*
 * Turns the heating shares of the rooms into segments and draws them twice, as parts of a bar with
 * their share as the width in percent, and as names in a legend. Both loops use the same class per
 * segment, which ties a name to its part of the bar.
 */
import { Component, computed, input } from '@angular/core';
import { ZoneHeatingActivity, shareBarSegments } from '../room-shares';

/** One bar that the rooms share, with its legend. The list below it tells the same in words. */
@Component({
  selector: 'app-heating-activity-per-room-chart',
  template: `
    @if (segments().length) {
      <div class="bar">
        @for (segment of segments(); track segment.zoneId) {
          <span [class]="segment.klass" [style.width.%]="segment.heatingShare"></span>
        }
      </div>
      <div class="legend">
        @for (segment of segments(); track segment.zoneId) {
          <span [class]="segment.klass">{{ segment.zoneName }}</span>
        }
      </div>
    }
  `,
  styleUrl: './heating-activity-per-room-chart.component.css',
  host: { 'aria-hidden': 'true' },
})
export class HeatingActivityPerRoomChartComponent {
  readonly activityByZones = input.required<readonly ZoneHeatingActivity[] | null>();
  /**
   * Null becomes an empty list here, and without segments the template draws neither bar nor
   * legend.
   */
  protected readonly segments = computed(() => shareBarSegments(this.activityByZones() ?? []));
}
