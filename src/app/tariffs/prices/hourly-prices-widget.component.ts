import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { now } from '../../base/time/date-time';
import { endOfHomeDay, startOfHomeDay } from '../../base/time/home-clock';
import { RoomTileFrameComponent } from '../../ui-kit/tiles/room-tile-frame.component';
import { HourlyPrice, columnPriceCategory, priceAt, priceValue } from './data/prices';
import { PricesFacade } from './data/prices.facade';
import { priceText } from './price-looks';

/** The tile writes a decimal point in every language. */
const pricePerKWh = (hour: HourlyPrice): string => priceText(priceValue(hour)).replace(',', '.');

@Component({
  selector: 'app-hourly-electricity-prices-widget',
  imports: [RoomTileFrameComponent],
  template: `
    <app-room-tile-frame
      prefix="hourly-prices-"
      i18n-name
      name="Price per kWh"
      unit="ct"
      [figure]="price()"
      [symbol]="isPriceLong() ? undefined : 'electricity-tariff'"
    >
      @if (range(); as range) {
        <span i18n>{{ range.min }}&nbsp;ct to {{ range.max }}&nbsp;ct</span>
      } @else if (isUnavailable() || prices()) {
        <span i18n>Prices not available</span>
      }
    </app-room-tile-frame>
  `,
  styles: ':host(.hourly-electricity-prices-widget--low-price) { --figure-color: var(--color-price-cheap); }',
  host: { '[class.hourly-electricity-prices-widget--low-price]': 'isLowPrice()' },
})
export class HourlyPricesWidgetComponent {
  private readonly pricesFacade = inject(PricesFacade);
  private readonly time = toSignal(this.pricesFacade.clockTick$, { initialValue: now() });
  private readonly hour = computed(() => priceAt(this.prices() ?? [], this.time()));

  protected readonly prices = toSignal(this.pricesFacade.prices$);
  protected readonly isUnavailable = toSignal(this.pricesFacade.isUnavailable$);
  protected readonly price = computed(() => this.hour() && pricePerKWh(this.hour()!));
  /** A price such as "-12.5" needs the room of the symbol. */
  protected readonly isPriceLong = computed(() => (this.price()?.length ?? 0) > 4);
  protected readonly isLowPrice = computed(() => !!this.hour() && columnPriceCategory(this.hour()!) === 'cheap');
  protected readonly range = computed(() => {
    const [from, to] = [startOfHomeDay(this.time()), endOfHomeDay(this.time())];
    const today = (this.prices() ?? [])
      .filter(({ from_instant }) => from <= Date.parse(from_instant) && Date.parse(from_instant) < to)
      .sort((a, b) => priceValue(a) - priceValue(b));
    return today.length ? { min: pricePerKWh(today[0]), max: pricePerKWh(today[today.length - 1]) } : undefined;
  });
}
