/*
 * Lines up the available heating insights in a carousel and reports which place comes into view.
 * Each insight that has data gets its own card, in the fixed order of heating hours, outside
 * temperature and away hours. When the carousel announces a new active item, its position is
 * translated into an event name, and the keys of the insights go along as the label.
 */
import { Component, computed, input } from '@angular/core';
import { HeatingInsights } from '../../../core/energy/consumption';
import { analyticsScope } from '../../../host/analytics/analytics-scope';
import { CarouselV2Component, CarouselV2ItemComponent } from '../../../ui-kit/media/carousel-v2.component';
import { AwayHoursCardComponent, HeatingHoursCardComponent } from './hours-cards';
import { OutsideTemperatureCardComponent } from './outside-temperature-card.component';

/** Usage events name the place in the carousel, whichever card stands there. */
const POSITION_NAMES = ['heatingHoursCard', 'outsideTemperatureCard', 'awayHoursCard'];

@Component({
  selector: 'app-heating-insights-cards',
  imports: [
    AwayHoursCardComponent,
    CarouselV2Component,
    CarouselV2ItemComponent,
    HeatingHoursCardComponent,
    OutsideTemperatureCardComponent,
  ],
  template: `
    <app-carousel-v2 [class.single]="isSingle()" (activeItemChange)="trackShown($event)">
      @if (heatingInsights().heatingHours; as insight) {
        <app-carousel-v2-item><app-heating-hours-card [insightsData]="insight" /></app-carousel-v2-item>
      }
      @if (heatingInsights().outsideTemperature; as insight) {
        <app-carousel-v2-item><app-outside-temperature-card [insightsData]="insight" /></app-carousel-v2-item>
      }
      @if (heatingInsights().awayHours; as insight) {
        <app-carousel-v2-item><app-away-hours-card [insightsData]="insight" /></app-carousel-v2-item>
      }
    </app-carousel-v2>
  `,
  styles: `
    app-carousel-v2 {
      --carousel-item-width: calc(100% - 12px);
      --carousel-margin-left-right: -16px;
      --carousel-padding-left-right: 16px;
    }
    .single {
      --carousel-item-width: 100%;
    }
  `,
})
export class HeatingInsightsCardsComponent {
  readonly heatingInsights = input.required<HeatingInsights>();

  private readonly analytics = analyticsScope('valtryDetailsHeatingInsightsCards');

  /**
   * Insights that are null or undefined do not count. With exactly one left the item takes the
   * full width; otherwise it is 12px narrower.
   */
  protected readonly isSingle = computed(() => Object.values(this.heatingInsights()).filter(Boolean).length === 1);

  protected trackShown(position: number): void {
    // Position is zero-based and must follow the order of POSITION_NAMES. The label is a
    // comma-separated list in the object's own key order, such as "outsideTemperature,awayHours".
    this.analytics.shown(POSITION_NAMES[position], { event_label: Object.keys(this.heatingInsights()).join() });
  }
}
