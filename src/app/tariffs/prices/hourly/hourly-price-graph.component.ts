import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { now } from '../../../base/time/date-time';
import { endOfHomeDay, hourSpanText, startOfHour } from '../../../base/time/home-clock';
import { HomeFacade } from '../../../core/home/home.facade';
import { PublicTariffAPI } from '../../../core/tariffs/public-tariff-api.service';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { LoadingSpinnerComponent } from '../../../ui-kit/buttons/loading-spinner.component';
import { ChartHostComponent } from '../../../ui-kit/charts/chart-host.component';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import {
  NotificationMessageSubtitleComponent,
  NotificationMessageTitleComponent,
} from '../../../ui-kit/notices/notification-message-slots';
import { NotificationMessageType } from '../../../ui-kit/notices/notification-message-type';
import { NotificationMessageComponent } from '../../../ui-kit/notices/notification-message.component';
import { supportLinkForHome } from '../../tariff-links';
import { columnPriceCategory, priceAt, priceValue } from '../data/prices';
import { PricesFacade } from '../data/prices.facade';
import { MissingPriceDataComponent } from '../missing-price-data.component';
import { hasMissingPriceHours } from '../missing-price-hours';
import { priceFontColor, priceText } from '../price-looks';
import { hourlyPriceChartOptions } from './hourly-price-chart';

@Component({
  selector: 'app-hourly-price-graph',
  imports: [
    ChartHostComponent,
    ExternalLinkDirective,
    LoadingSpinnerComponent,
    MissingPriceDataComponent,
    NotificationMessageComponent,
    NotificationMessageSubtitleComponent,
    NotificationMessageTitleComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './hourly-price-graph.component.html',
  styleUrl: './hourly-price-graph.component.css',
})
export class HourlyPriceGraphComponent {
  protected readonly pricesFacade = inject(PricesFacade);
  private readonly home = toSignal(inject(HomeFacade).home$);
  private readonly prices = toSignal(this.pricesFacade.prices$);
  private readonly isUnavailable = toSignal(this.pricesFacade.isUnavailable$);
  /** The chart moves on with the hour, since the panel may stay open for days. */
  private readonly time = toSignal(this.pricesFacade.clockTick$, {
    initialValue: now(),
    equal: (a, b) => startOfHour(a) === startOfHour(b),
  });

  protected readonly warning = NotificationMessageType.Warning;
  protected readonly hasTooltip = signal(false);
  protected readonly supportHRef = computed(() => this.home() && supportLinkForHome(this.home()!));
  protected readonly chartOptions = computed(() =>
    this.isUnavailable() ? undefined : hourlyPriceChartOptions(this.time(), this.prices() ?? []),
  );
  protected readonly isLoading = computed(
    () =>
      !this.prices() &&
      !this.isUnavailable() &&
      (!this.home() || PublicTariffAPI.isTariffAvailableInHomeCountry(this.home())),
  );

  protected readonly currentPrice = computed(() => {
    const hour = priceAt(this.prices() ?? [], this.time());
    if (hour?.price.type !== 'ACTUAL') return undefined;
    return { text: priceText(priceValue(hour)), color: priceFontColor(columnPriceCategory(hour)) };
  });
  protected readonly currentHour = computed(() => hourSpanText(startOfHour(this.time())));

  protected readonly forecastPriceDataMissing = computed(() => {
    const tomorrow = endOfHomeDay(this.time());
    return !this.prices()?.some(
      ({ price, from_instant }) => price.type === 'FORECAST' || Date.parse(from_instant) >= tomorrow,
    );
  });
  protected readonly hasMissingDataPoints = computed(() => {
    const hours = (this.prices() ?? []).map(({ from_instant }) => ({ fromInstant: from_instant }));
    return hasMissingPriceHours(hours, this.time(), 'tomorrow');
  });
}
