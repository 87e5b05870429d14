/*
 * Adds, edits and deletes a heating bill in a form that keeps its numbers as typed text. The class
 * fills in the steps of EntryForm: bills are fetched, one of them is turned into texts for the
 * fields, and the texts are parsed back into numbers when they are written. The messages are
 * computed from the same form value, and a period that collides with another bill both shows a
 * message and stops the write.
 */
import { Component, computed, inject } from '@angular/core';
import { NonNullableFormBuilder } from '@angular/forms';
import { Observable, map } from 'rxjs';
import { toTyped } from '../../../base/format-number';
import { HeatingBill } from '../../../core/energy/valtry-data';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { FormatUnitLabelPipe } from '../../data/figures.pipes';
import { DateRowComponent } from '../entries/date-row.component';
import { EntryForm } from '../entries/entry-form';
import { EntryFormComponent } from '../entries/entry-form.component';
import { collidingPeriod, dayOf, firstFreeDay, periodText, priceUnitText, startingOn } from '../entries/entry-rules';
import { NumberFieldComponent } from '../entries/number-field.component';
import { PRICE_PLACEHOLDER, amountProblem, parseAmount, parseCents, priceProblem } from '../entries/typed-number';

/**
 * All four are texts, and an empty one means not filled in. Days are "YYYY-MM-DD"; the price is in
 * whole currency, not in cents.
 */
interface Fields {
  startDate: string;
  endDate: string;
  consumption: string;
  price: string;
}

@Component({
  selector: 'app-heating-bills-input-panel',
  imports: [
    DateRowComponent,
    EntryFormComponent,
    ExternalLinkDirective,
    FormatUnitLabelPipe,
    ListComponent,
    NumberFieldComponent,
  ],
  templateUrl: './heating-bills-input-panel.component.html',
})
export class HeatingBillsInputPanelComponent extends EntryForm<HeatingBill, Fields> {
  readonly texts = {
    titleAdd: $localize`Add Heating Bill`,
    titleEdit: $localize`Edit Heating Bill`,
    deleteButton: $localize`Delete bill`,
    deleteQuestion: $localize`Delete this bill?`,
  };
  readonly form = this.formOf(
    inject(NonNullableFormBuilder).group({ startDate: '', endDate: '', consumption: '', price: '' }),
    ['startDate', 'endDate', 'consumption'],
  );

  protected readonly unitPricePlaceholder = PRICE_PLACEHOLDER;
  protected readonly priceUnit = computed(() => priceUnitText(this.valtry.currency, this.unit()));
  protected readonly priceProblem = computed(() => priceProblem(this.form.value().price));
  /**
   * An empty field gives no message, yet write still refuses it, because parseAmount gives
   * undefined for it.
   */
  protected readonly consumptionProblem = computed(() => {
    const typed = this.form.value().consumption;
    return amountProblem(typed, parseAmount(typed));
  });
  /** The period of the other bill. Until the end is chosen, the first day alone is compared. */
  protected readonly dateRangeAlreadyExists = computed(() => {
    const { startDate, endDate } = this.form.value();
    // Without the fallback to the first day, a missing end would count as for ever and collide
    // with every later bill. With it, a start on 2024-03-31 collides only with a bill that covers
    // that day.
    const other = startDate && collidingPeriod({ startDate, endDate: endDate || startDate }, this.others());
    // An untouched form shows no collision, so a form that has just opened does not start with an
    // error.
    return other && !this.form.pristine() ? periodText(other) : '';
  });

  protected onStartDateChanged(day: string): void {
    // Both days change in one patch, and the typed numbers stay. With an end of 2024-03-31, a new
    // start on 2024-04-01 empties the end, while a start on 2024-03-01 keeps it.
    this.form.control.patchValue(startingOn(day, this.form.value().endDate));
  }

  protected fetch(): Observable<HeatingBill[]> {
    return this.valtry.fetchHeatingBills().pipe(map(({ heatingBills }) => heatingBills));
  }

  protected initialValue(bill: HeatingBill | undefined): Fields {
    // If the last bill ended on 2024-03-31, a new one starts on 2024-04-01. The start is empty
    // when there is no bill or the last one reaches today or beyond, and then it has to be chosen.
    if (!bill) return { startDate: firstFreeDay(this.others(), this.today), endDate: '', consumption: '', price: '' };
    // The inverse of write: times are cut off the days, and 12.345 cents become the text for
    // 0.12345, which parseCents turns back into 12.345.
    return {
      startDate: dayOf(bill.startDate),
      endDate: dayOf(bill.endDate),
      consumption: toTyped(bill.consumption),
      price: toTyped(bill.unitPriceInCents / 100),
    };
  }

  /**
   * Gives undefined instead of a request while something is missing or wrong. With an id the bill
   * is updated, without one it is created.
   */
  protected write({ startDate, endDate, ...typed }: Fields, id?: string): Observable<unknown> | undefined {
    const consumption = parseAmount(typed.consumption);
    const cents = parseCents(typed.price);
    // A consumption of 0 is valid, so it is compared with undefined. A price of 0 is not, and
    // parseCents already gives undefined for it.
    if (!startDate || !endDate || consumption === undefined || !cents || this.dateRangeAlreadyExists())
      return undefined;
    // "as const" keeps this a tuple, so it can be spread into the parameters of both calls. The
    // order has to match theirs.
    const bill = [startDate, endDate, consumption, cents] as const;
    return id ? this.api.updateHeatingBill(id, ...bill) : this.api.saveHeatingBill(...bill);
  }

  protected remove({ id }: HeatingBill): Observable<unknown> {
    return this.api.deleteHeatingBill(id);
  }
}
