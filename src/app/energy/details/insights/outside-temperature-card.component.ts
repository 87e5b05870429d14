/*
 * Says how warm it was outside on average and how that compares with an earlier month. Celsius
 * values are converted to the home's unit, formatted by degrees, and put into the sentence that
 * the trend selects.
 */
import { Component, computed, input } from '@angular/core';
import { formatTemperatureValue } from '../../../base/temperature/temperature-text';
import { monthAndYear } from '../../../base/time/format-date';
import { OutsideTemperatureInsight } from '../../../core/energy/consumption';
import { inHomeUnit } from '../../data/figures';
import { InsightCardComponent } from './insight-card.component';

/**
 * The precision of 0.1 keeps one decimal, so 41 is written "41.0°". The unit letter is left out.
 */
const degrees = (value: number): string => `${formatTemperatureValue({ value, precision: 0.1 })}°`;

@Component({
  selector: 'app-outside-temperature-card',
  imports: [InsightCardComponent],
  template: `
    <app-insight-card symbol="heating-insights-weather" i18n-titleText titleText="Outdoor temperature">
      @switch (insightsData().trend) {
        @case ('INCREASE') {
          <p i18n>
            {{ average() }} on average, <b>{{ difference() }} warmer</b> than in {{ period() }}
          </p>
        }
        @case ('DECREASE') {
          <p i18n>
            {{ average() }} on average, <b>{{ difference() }} colder</b> than in {{ period() }}
          </p>
        }
        @case ('SIMILAR') {
          <p i18n>{{ average() }} on average, about the same as in {{ period() }}</p>
        }
      }
    </app-insight-card>
  `,
})
export class OutsideTemperatureCardComponent {
  readonly insightsData = input.required<OutsideTemperatureInsight>();

  /**
   * An absolute temperature takes the full conversion, offset included: 5 °C becomes 41.0° in a
   * Fahrenheit home. The difference below subtracts the converted zero instead, so 2 °C gives 35.6
   * - 32 = 3.6°.
   */
  protected readonly average = computed(() => degrees(inHomeUnit(this.insightsData().averageInCelsius)));
  /** A difference has no zero point to convert. */
  protected readonly difference = computed(() =>
    degrees(inHomeUnit(Math.abs(this.insightsData().differenceInCelsius)) - inHomeUnit(0)),
  );
  protected readonly period = computed(() => monthAndYear(this.insightsData().comparedToMonth));
}
