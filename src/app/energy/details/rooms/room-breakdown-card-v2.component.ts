/*
 * Compares the rooms of a month with the same rooms a year earlier, as pairs of bars. The largest
 * value of both months sets the scale, each room's value becomes a percentage of it, and
 * visibleRooms gathers the bars for the template. A click on the button flips allRoomsVisible,
 * from which the list and the button's label follow.
 */
import { Component, computed, input, signal } from '@angular/core';
import { formattedDate } from '../../../base/time/format-date';
import { ConsumptionType, RoomBreakdown, RoomsOfMonth } from '../../../core/energy/consumption';
import { analyticsScope } from '../../../host/analytics/analytics-scope';
import { CardTitleComponent } from '../../../ui-kit/lists/card-title.component';
import { CardComponent } from '../../../ui-kit/lists/card.component';
import { Currency } from '../../data/figures';
import { valueText } from '../value-text';
import { RoomBreakdownBarComponent } from './room-breakdown-bar.component';

const DEFAULT_VISIBLE_ROOMS_COUNT = 3;

/**
 * Month and year are written once, after the end day, as in "01–31 Mar 2025". This presumes that
 * both dates lie in the same month.
 */
const periodText = ({ startDate, endDate }: RoomsOfMonth): string =>
  `${formattedDate(startDate, 'DD')}–${formattedDate(endDate, 'DD MMM Y')}`;

/** Each room's month beside the same month a year earlier. All bars share one scale. */
@Component({
  selector: 'app-room-breakdown-card-v2',
  imports: [CardComponent, CardTitleComponent, RoomBreakdownBarComponent],
  template: `
    <app-card backgroundColor="tertiary-lvl-0" [showShadow]="false">
      <app-card-title>{{ cardTitle() }}</app-card-title>
      <ul>
        @for (room of visibleRooms(); track $index) {
          <li>
            <h3>{{ room.name }}</h3>
            @for (bar of room.bars; track bar.type) {
              <app-room-breakdown-bar [type]="bar.type" [percentage]="bar.percentage">
                <span date>{{ bar.period }}</span>
                <span value>{{ bar.value }}</span>
              </app-room-breakdown-bar>
            }
          </li>
        }
      </ul>
      @if (showAllRoomsLink()) {
        <button type="button" [attr.aria-expanded]="allRoomsVisible()" (click)="toggleAllRooms()">
          @if (allRoomsVisible()) {
            <ng-container i18n>Show less rooms</ng-container>
          } @else {
            <ng-container i18n>Show all rooms</ng-container>
          }
        </button>
      }
    </app-card>
  `,
  styles: `
    ul,
    li {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;
    }
    li {
      gap: 4px;
    }
    h3 {
      font: inherit;
    }
    button {
      min-height: 44px;
      margin: 8px 0 -8px;
      font-weight: 600;
      text-align: start;
      text-decoration: underline;
      text-underline-offset: 3px;
    }
  `,
})
export class RoomBreakdownCardV2Component {
  readonly type = input.required<ConsumptionType>();
  readonly roomBreakdown = input.required<RoomBreakdown>();
  readonly currency = input.required<Currency>();
  readonly energyUnit = input<string>();

  private readonly analytics = analyticsScope('valtry');
  /**
   * Covers the folded rooms too, so the bars keep their length when the list unfolds. The leading
   * 0 matters for empty lists, where Math.max would otherwise return -Infinity. Missing values
   * count as zero.
   */
  private readonly maxValue = computed(() => {
    const { requestedMonth, yearBefore } = this.roomBreakdown();
    return Math.max(
      0,
      ...[...requestedMonth.perRoom, ...(yearBefore?.perRoom ?? [])].map((room) => room[this.type()] ?? 0),
    );
  });

  protected readonly allRoomsVisible = signal(false);
  protected readonly cardTitle = computed(() =>
    this.type() === 'costInCents' ? $localize`Cost per room` : $localize`Consumption per room`,
  );
  /**
   * Exactly three rooms need no button, as nothing is hidden.
   */
  protected readonly showAllRoomsLink = computed(
    () => this.roomBreakdown().requestedMonth.perRoom.length > DEFAULT_VISIBLE_ROOMS_COUNT,
  );
  protected readonly visibleRooms = computed(() => {
    const { requestedMonth, yearBefore } = this.roomBreakdown();
    // slice accepts Infinity as its end and then returns the whole list.
    const visibleRoomsCount = this.allRoomsVisible() ? Infinity : DEFAULT_VISIBLE_ROOMS_COUNT;
    // The name comes from the requested month, and index finds the same room in both lists. Each
    // call to bar yields one bar or none, so spreading leaves no gap.
    return requestedMonth.perRoom.slice(0, visibleRoomsCount).map(({ name }, index) => ({
      name,
      bars: [...this.bar('current', requestedMonth, index), ...this.bar('lastYear', yearBefore, index)],
    }));
  });

  protected toggleAllRooms(): void {
    // Must run before the update, because the event name is read from the state before the click:
    // a folded list reports roomBreakdown_showAll.
    this.analytics.clicked(this.allRoomsVisible() ? 'roomBreakdown_showLess' : 'roomBreakdown_showAll');
    this.allRoomsVisible.update((visible) => !visible);
  }

  /** The backend lists the rooms of both months in the same order. */
  private bar(type: 'current' | 'lastYear', month: RoomsOfMonth | null | undefined, index: number) {
    // The month may be missing as a whole, or its list may be shorter; either way the room simply
    // gets no bar for it.
    const room = month?.perRoom[index];
    if (!room) return [];
    const value = valueText(room, this.type(), this.currency(), this.energyUnit());
    // The bar's length and its text come from the same room, but a null value is drawn as length 0
    // here.
    return [{ type, percentage: this.getPercentage(room[this.type()]), period: periodText(month), value }];
  }

  private getPercentage(value: number | null): number {
    // A scale of 0 is returned as it is, which avoids 0 / 0 and the NaN it gives. Otherwise the
    // result is a whole number from 0 to 100 for values that are not negative: 50 of 400 is 12.5,
    // rounded to 13.
    return this.maxValue() && Math.round(((value ?? 0) / this.maxValue()) * 100);
  }
}
