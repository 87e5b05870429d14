/*
 * Adds, edits and deletes a meter reading, made of a day and a number kept as typed text. The
 * class fills in the steps of EntryForm: it fetches the readings, turns one into field texts and
 * parses them back when writing. Two computed checks compare the form with the other readings, one
 * by day and one by size, and write gives no request while either of them objects.
 */
import { Component, computed, inject } from '@angular/core';
import { NonNullableFormBuilder } from '@angular/forms';
import { Observable, map } from 'rxjs';
import { toTyped } from '../../../base/format-number';
import { MeterReading } from '../../../core/energy/valtry-data';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { dayDate } from '../../../ui-kit/temperature/day-date';
import { FormatUnitLabelPipe } from '../../data/figures.pipes';
import { DateRowComponent } from '../entries/date-row.component';
import { EntryForm } from '../entries/entry-form';
import { EntryFormComponent } from '../entries/entry-form.component';
import { amountText, dayOf, readingProblem } from '../entries/entry-rules';
import { NumberFieldComponent } from '../entries/number-field.component';
import { amountProblem, parseAmount } from '../entries/typed-number';

/**
 * The day is "YYYY-MM-DD". The reading stays a text until parseAmount reads it, so half-typed
 * input is not lost.
 */
interface Fields {
  date: string;
  reading: string;
}

@Component({
  selector: 'app-meter-readings-input-panel',
  imports: [
    DateRowComponent,
    EntryFormComponent,
    ExternalLinkDirective,
    FormatUnitLabelPipe,
    ListComponent,
    NumberFieldComponent,
  ],
  templateUrl: './meter-readings-input-panel.component.html',
})
export class MeterReadingsInputPanelComponent extends EntryForm<MeterReading, Fields> {
  readonly texts = {
    titleAdd: $localize`Add Meter Reading`,
    titleEdit: $localize`Edit Meter Reading`,
    deleteButton: $localize`Delete reading`,
    deleteQuestion: $localize`Delete this reading?`,
  };
  readonly form = this.formOf(inject(NonNullableFormBuilder).group({ date: '', reading: '' }), ['date', 'reading']);

  /**
   * readingProblem looks only at days strictly before and after, so it passes over a reading of
   * the same day. That case needs this check of its own.
   */
  protected readonly sameDate = computed(
    () => !this.form.pristine() && this.others().some(({ date }) => dayOf(date) === this.form.value().date),
  );
  protected readonly readingErrorMessage = computed(() => {
    const { date, reading: typed } = this.form.value();
    const reading = parseAmount(typed);
    // A text that is no number skips the comparison with the neighbours and falls through to
    // amountProblem. For a valid number without a conflict, amountProblem gives an empty text.
    const problem = reading === undefined ? undefined : readingProblem(date, reading, this.others());
    if (!problem) return amountProblem(typed, reading);
    const limit = amountText(problem.neighbour.reading, this.unit());
    const day = dayDate(problem.neighbour.date, 'DD. MMM. YYYY');
    // With 1100.5 stored on 2025-02-01, typing 1050 for 2025-02-15 names that reading and its day
    // as the limit. The names between colons belong to the placeholders in the translations, so
    // renaming one affects them.
    return problem.kind === 'lessThanPrevious'
      ? $localize`This is lower than the previous reading: ${limit}:reading: on ${day}:date:.`
      : $localize`This is higher than the following reading: ${limit}:reading: on ${day}:date:.`;
  });

  protected fetch(): Observable<MeterReading[]> {
    return this.valtry.fetchMeterReadings().pipe(map(({ readings }) => readings));
  }

  protected initialValue(entry: MeterReading | undefined): Fields {
    // A new reading starts on today. A stored date loses its time, so that it can be compared with
    // other days as text.
    return entry ? { date: dayOf(entry.date), reading: toTyped(entry.reading) } : { date: this.today, reading: '' };
  }

  protected write({ date, reading: typed }: Fields, id?: string): Observable<unknown> | undefined {
    const reading = parseAmount(typed);
    // The message doubles as the check: any text in it stops the write. An empty field has no
    // message, so the test for undefined has to stay as well. A reading of 0 passes that test.
    if (reading === undefined || this.sameDate() || this.readingErrorMessage()) return undefined;
    return id ? this.api.updateMeterReading(id, date, reading) : this.api.saveMeterReading(date, reading);
  }

  protected remove({ id }: MeterReading): Observable<unknown> {
    return this.api.deleteMeterReading(id);
  }
}
