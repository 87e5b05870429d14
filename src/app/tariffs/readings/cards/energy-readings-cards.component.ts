import { Component, computed, input, output } from '@angular/core';
import { languageFromPath } from '../../../base/languages';
import { toDateTime } from '../../../base/time/date-time';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { EnergyReadingsLoadingStatus, MeteringPointMetaData, ReadingsInterval } from '../data/energy-readings';
import { EnergyReadingsCardState } from './card-states';
import { EnergyReadingsBaseCardComponent } from './energy-readings-base-card.component';
import { EnergyReadingsCardComponent } from './energy-readings-card.component';
import { NoReadingsDataComponent } from './no-readings-data.component';
import { SkeletonCardComponent } from './skeleton-card.component';

/** The cards of a day or a month, or the one card that says why there are none. */
@Component({
  selector: 'app-energy-readings-cards',
  imports: [
    ButtonComponent,
    EnergyReadingsBaseCardComponent,
    EnergyReadingsCardComponent,
    NoReadingsDataComponent,
    SkeletonCardComponent,
  ],
  templateUrl: './energy-readings-cards.component.html',
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 12px;
    }
  `,
  host: { '[attr.aria-busy]': 'loading() || null' },
})
export class EnergyReadingsCardsComponent {
  readonly interval = input.required<ReadingsInterval>();
  readonly loadingStatus = input.required<EnergyReadingsLoadingStatus>();
  /** Of the readings that came last: they stay, greyed, while the next ones load. */
  readonly cardState = input<EnergyReadingsCardState>();
  /** Set while the backend has no readings yet: the metering points that wait for them. */
  readonly waitingFor = input<MeteringPointMetaData[]>();
  readonly retry = output();

  protected readonly loading = computed(() => this.loadingStatus() === 'LOADING');
  protected readonly waitingPoints = computed(() =>
    this.waitingFor()?.map((point) => ({ ...point, designation: point.meteringPointDesignation })),
  );

  /** What is said when no metering point has a card. */
  protected readonly errorText = computed(() => {
    if (this.loadingStatus() === 'ERROR')
      return $localize`We currently can't display your data. Please try again later.`;
    const [waiting, cards] = [this.waitingFor(), this.cardState()];
    const type = !waiting && cards?.type === 'SINGLE_STATE' && cards.state.type;
    if (type === 'NO_DATA_ALL_SUPPLY_HAS_ENDED') return $localize`You have no active metering points.`;
    if (type === 'NO_DATA_NO_METERING_POINTS' || (waiting?.length === 0 && !this.loading()))
      return $localize`We couldn't find any metering points for this home.`;
    return undefined;
  });

  protected mediumDate(text: string): string {
    const date = toDateTime(text);
    const format = new Intl.DateTimeFormat(languageFromPath(), { dateStyle: 'medium', timeZone: date.timeZone });
    return format.format(date.getTime());
  }
}
