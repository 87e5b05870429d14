/*
 * Shows the stored meter readings, the newest first, and opens the form for a new or an existing
 * one. The readings come from a stream of ValtryService and are turned into rows again whenever
 * they or the display unit change. The list component gets the request to fetch and answers with
 * the id of the opened row.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { StackRouter } from '../../../host/navigation/stack-router.service';
import { dayDate } from '../../../ui-kit/temperature/day-date';
import { ValtryService } from '../../data/valtry.service';
import { EntryListComponent } from '../entries/entry-list.component';
import { amountText, newestFirst } from '../entries/entry-rules';

@Component({
  selector: 'app-meter-readings',
  imports: [EntryListComponent],
  template: `
    <app-entry-list
      i18n-titleText
      titleText="Meter Readings"
      image="assets/images/valtry/meter-reading.svg"
      i18n-imageAlt
      imageAlt="Electric Meter"
      i18n-text
      text="By regularly adding your gas meter readings, you will help us improve the estimation of your consumption."
      i18n-addText
      addText="Add Meter Reading"
      [rows]="rows()"
      [fetch]="fetch$"
      (opened)="openMeterReadingsInputPanel($event)"
    />
  `,
})
export class MeterReadingsComponent {
  private readonly valtry = inject(ValtryService);
  private readonly stackRouter = inject(StackRouter);
  private readonly route = inject(ActivatedRoute);
  /**
   * The stream has to emit at once on subscription, or toSignal throws here. That is why the rows
   * need no case for undefined.
   */
  private readonly readings = toSignal(this.valtry.meterReadings$, { requireSync: true });

  readonly consumptionDisplayUnit = input<string>();

  /**
   * Kept in a field so that the list's input does not change with every change detection.
   */
  protected readonly fetch$ = this.valtry.fetchMeterReadings();
  /**
   * newestFirst sorts a copy. Sorting the signal's own array would change the value that the
   * service handed out.
   */
  protected readonly rows = computed(() =>
    newestFirst(this.readings()).map(({ id, date, reading }) => ({
      id,
      primary: dayDate(date, 'DD. MMM. YYYY'),
      value: amountText(reading, this.consumptionDisplayUnit()),
    })),
  );

  protected openMeterReadingsInputPanel(id: string): void {
    // An empty id leaves the path at "meter-readings", the form for a new one; any other id
    // follows as a second segment.
    void this.stackRouter.pushRouteIfActive(['meter-readings', ...(id ? [id] : [])], { relativeTo: this.route });
  }
}
