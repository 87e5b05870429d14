import { Component, computed, effect, inject, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { switchMap } from 'rxjs';
import { now } from '../../../base/time/date-time';
import { dayOf } from '../../../base/time/home-clock';
import { HomeFacade } from '../../../core/home/home.facade';
import { SkeletonBoneComponent } from '../../../ui-kit/buttons/skeleton-bone.component';
import { ChartHostComponent } from '../../../ui-kit/charts/chart-host.component';
import { ThemedImageDirective } from '../../../ui-kit/media/themed-image.directive';
import { PriceForecastFacade } from '../data/price-forecast.facade';
import { PricesFacade } from '../data/prices.facade';
import { MissingPriceDataComponent } from '../missing-price-data.component';
import { sevenDayForecastChartOptions } from './seven-day-forecast-chart';

@Component({
  selector: 'app-seven-day-forecast',
  imports: [ChartHostComponent, MissingPriceDataComponent, SkeletonBoneComponent, ThemedImageDirective],
  template: `
    <h2 i18n>Next seven days</h2>
    @if (chartOptions(); as chart) {
      <app-chart-host [spec]="chart">
        <img
          appThemedImage
          src="assets/images/tariff/average.svg"
          width="20"
          height="20"
          i18n-alt
          alt="Average price"
        />
      </app-chart-host>
    } @else if (isLoading() || !home()) {
      <app-skeleton-bone width="100%" height="250px" borderRadius="12px" />
    } @else {
      <app-missing-price-data
        i18n-titleText
        titleText="Forecast data not available"
        i18n-text
        text="The 7-day price forecast can currently not be displayed. Please try again later."
        (retry)="forecast.loadSevenDayForecast()"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 100%;
      gap: 12px;
    }
    h2 {
      font: var(--kvd-text-headline);
    }
    img {
      position: absolute;
      bottom: calc(17px * var(--label-size) - 5px);
      left: 12px;
      width: calc(20px * var(--label-size));
      height: auto;
      pointer-events: none;
    }
  `,
})
export class SevenDayForecastComponent {
  protected readonly forecast = inject(PriceForecastFacade);
  private readonly home$ = inject(HomeFacade).home$;
  private readonly today = toSignal(inject(PricesFacade).clockTick$, {
    initialValue: now(),
    equal: (a, b) => dayOf(a) === dayOf(b),
  });
  private readonly days = toSignal(
    this.home$.pipe(switchMap((home) => this.forecast.getSevenDayForecastForCountry$(home?.address?.country))),
  );

  protected readonly home = toSignal(this.home$);
  protected readonly isLoading = toSignal(this.forecast.isLoading$);
  protected readonly chartOptions = computed(() => {
    const days = this.days();
    return days && sevenDayForecastChartOptions(days, this.today());
  });

  constructor() {
    effect(() => {
      this.today();
      untracked(() => this.forecast.loadSevenDayForecast());
    });
  }
}
