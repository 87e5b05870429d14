import { Component, computed, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { injectClockTicks } from '../../base/time/clock-ticks';
import { freshnessAge } from './comfort';

/** When the home was last aired. */
@Component({
  selector: 'app-air-freshness',
  template: `
    @switch (freshnessTimeSlot()) {
      @case ('M0') {
        <p i18n>A window was open just now.</p>
      }
      @case ('M30') {
        <p i18n>A window was open within the last half hour.</p>
      }
      @case ('M60') {
        <p i18n>A window was open within the last hour.</p>
      }
      @case ('H6') {
        <p i18n>
          {hours(), plural,
            =1 {A window was last open an hour ago.}
            other {A window was last open {{ hours() }} hours ago.}
          }
        </p>
      }
      @case ('H24') {
        <p i18n>No window has been open for {{ hours() }} hours. Let some fresh air in.</p>
      }
      @default {
        <p i18n>No open window has been noticed for more than a day.</p>
      }
    }
  `,
})
export class AirFreshnessComponent {
  readonly since = input<string | null>();

  private readonly time = toSignal(injectClockTicks().pipe(map(() => Date.now())), { initialValue: Date.now() });
  private readonly age = computed(() => freshnessAge(this.since(), this.time()));
  protected readonly freshnessTimeSlot = computed(() => this.age().slot);
  protected readonly hours = computed(() => this.age().hours);
}
