/*
 * Shows today's heating total and the rooms that are heating now on a card that opens the heating
 * activity page. Both come from the shared service: the constructor starts the request for today
 * and repeats it at each renewal time, while the rooms follow their own stream. The template
 * prefers a total that belongs to today, then the loading state, then the failure, and finally a
 * plain zero. A total for today therefore stays visible while a renewal runs or after one fails.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { formatPercent } from '../../../base/format-number';
import { quietly } from '../../../base/quietly';
import { injectRenewalTimes } from '../../../base/time/renewal-times';
import { isToday } from '../../../base/time/date-time';
import { NavigationHelper } from '../../../host/navigation/navigation-helper';
import { opensPanel } from '../../../host/navigation/opens-panel';
import { SkeletonBoneComponent } from '../../../ui-kit/buttons/skeleton-bone.component';
import { CardTitleComponent } from '../../../ui-kit/lists/card-title.component';
import { CardComponent } from '../../../ui-kit/lists/card.component';
import { HeatRequestIndicatorComponent } from '../../../ui-kit/temperature/heat-request-indicator.component';
import { HeatingActivityService } from '../heating-activity.service';
import { hoursMinutesSeconds } from '../hours-minutes-seconds';

/** How long the heating ran today, and which rooms heat now. It leads to the heating activity page. */
@Component({
  selector: 'app-heating-activity-widget',
  imports: [CardComponent, CardTitleComponent, HeatRequestIndicatorComponent, SkeletonBoneComponent],
  template: `
    <app-card isClickable [showShadow]="false" (clicked)="open()">
      <app-card-title i18n>Heating Activity</app-card-title>
      <h3 i18n>Total today</h3>
      @let known = knownTotal();
      @if (known) {
        <p class="total">{{ known }}</p>
      } @else if (isLoading()) {
        <app-skeleton-bone width="5em" height="2rem" />
      } @else if (hasFailed()) {
        <p class="total">--</p>
        <p class="none" i18n>This could not be loaded.</p>
      } @else {
        <p class="total">{{ none }}</p>
      }
      <h3 i18n>Currently heating</h3>
      @if (rooms()?.length) {
        <ul>
          @for (room of rooms(); track $index) {
            <li>
              <span class="name">{{ room.name }}</span>
              <app-heat-request-indicator [size]="20" [powerPercentage]="room.heatingPower.percentage" />
              <span class="share">{{ formatPercent(room.heatingPower.percentage, 0) }}</span>
            </li>
          }
        </ul>
      } @else if (rooms()) {
        <p i18n>No room is heating at the moment.</p>
      }
    </app-card>
  `,
  styleUrl: '../room-rows.css',
  styles: `
    h3 {
      margin: 16px 0 4px;
      font: var(--kvd-text-caption);
      color: var(--color-text-secondary);
    }
    li:first-child {
      padding-top: 0;
    }
    .total {
      font: var(--kvd-text-value);
    }
  `,
})
export class HeatingActivityWidgetComponent {
  private readonly service = inject(HeatingActivityService);
  protected readonly open = opensPanel(inject(NavigationHelper).heatingActivityPath);

  /**
   * The service replays its last total, so a widget created later can show it before its own
   * request is answered. Until a first total exists the signal is undefined.
   */
  private readonly today = toSignal(this.service.today$);
  protected readonly formatPercent = formatPercent;
  /**
   * Gives "0 h", for the case that the request has ended without failure and no total for today is
   * known.
   */
  protected readonly none = hoursMinutesSeconds(0, 'hm', true);
  protected readonly isLoading = toSignal(this.service.isLoadingTodayData$);
  protected readonly hasFailed = toSignal(this.service.hasTodayFailed$);
  /**
   * Undefined until the rooms have arrived, and the template then shows neither the list nor the
   * sentence that no room is heating. An empty list does show that sentence.
   */
  protected readonly rooms = toSignal(this.service.zonesCurrentlyHeating$);

  constructor() {
    this.service.loadToday();
    // takeUntilDestroyed takes its lifetime from the injection context, so this chain has to be
    // built in the constructor. It ends the renewals with the widget, though the service lives on.
    injectRenewalTimes()
      .pipe(takeUntilDestroyed())
      .subscribe(() => quietly(() => this.service.loadToday()));
  }

  /** The service keeps the last total that arrived, which may be of an earlier day. */
  protected knownTotal(): string | undefined {
    const today = this.today();
    // The date is compared on each call, so a total from yesterday drops out after midnight even
    // if the signal has not changed; a computed would keep its cached text. A running time of null
    // reads "0 h", which is a non-empty text and so still counts as known in the template.
    return isToday(today?.startTime) ? hoursMinutesSeconds(today?.runningTimeInSeconds, 'hm', true) : undefined;
  }
}
