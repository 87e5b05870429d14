/*
 * Words a change in hours against an earlier month, for both heating time and time in away mode.
 * The two card components differ just in symbol and title; they pass their insight to
 * HoursDifferenceComponent, which picks the sentence by trend.
 */
import { Component, computed, input } from '@angular/core';
import { monthAndYear } from '../../../base/time/format-date';
import { HoursInsight } from '../../../core/energy/consumption';
import { InsightCardComponent } from './insight-card.component';

/**
 * The plural forms test the rounded number, so 1.4 hours reads "1 hour more". A trend without a
 * case leaves the card with its title alone.
 */
@Component({
  selector: 'app-hours-difference',
  template: `
    @switch (insight().trend) {
      @case ('INCREASE') {
        <p i18n>
          <b>{hours(), plural, =1 {1 hour more} other {{{ hours() }} hours more}}</b> than in {{ period() }}
        </p>
      }
      @case ('DECREASE') {
        <p i18n>
          <b>{hours(), plural, =1 {1 hour less} other {{{ hours() }} hours less}}</b> than in {{ period() }}
        </p>
      }
      @case ('SIMILAR') {
        <p i18n>Nearly identical to those in {{ period() }}</p>
      }
    }
  `,
})
export class HoursDifferenceComponent {
  readonly insight = input.required<HoursInsight>();

  /**
   * The sign is dropped because the trend already says "more" or "less". Taking the absolute value
   * before rounding treats both directions alike: -2.5 becomes 3, whereas rounding first would
   * give -2.
   */
  protected readonly hours = computed(() => Math.round(Math.abs(this.insight().differenceInHours)));
  protected readonly period = computed(() => monthAndYear(this.insight().comparedToMonth));
}

@Component({
  selector: 'app-heating-hours-card',
  imports: [HoursDifferenceComponent, InsightCardComponent],
  template: `
    <app-insight-card symbol="heating-insights-clock" i18n-titleText titleText="Heating hours">
      <app-hours-difference [insight]="insightsData()" />
    </app-insight-card>
  `,
})
export class HeatingHoursCardComponent {
  readonly insightsData = input.required<HoursInsight>();
}

@Component({
  selector: 'app-away-hours-card',
  imports: [HoursDifferenceComponent, InsightCardComponent],
  template: `
    <app-insight-card symbol="heating-insights-away" i18n-titleText titleText="Time in away mode">
      <app-hours-difference [insight]="insightsData()" />
    </app-insight-card>
  `,
})
export class AwayHoursCardComponent {
  readonly insightsData = input.required<HoursInsight>();
}
