/*
 * Adds, edits and deletes an energy tariff, which either still runs or has an end. The class fills
 * in the steps of EntryForm: tariffs are fetched, one is turned into field values, and the values
 * are parsed back when writing. The switch for the current tariff runs through all of it: while it
 * is on, the end is ignored in the check for collisions, in the request and in the value that
 * counts as stored.
 */
import { Component, computed, inject } from '@angular/core';
import { NonNullableFormBuilder } from '@angular/forms';
import { Observable, map } from 'rxjs';
import { toTyped } from '../../../base/format-number';
import { EnergyUnit } from '../../../core/energy/consumption';
import { EnergyTariff } from '../../../core/energy/valtry-data';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { SwitchRowComponent } from '../../../ui-kit/lists/switch-row.component';
import { OptionComponent } from '../../../ui-kit/select/option.component';
import { SelectComponent } from '../../../ui-kit/select/select.component';
import { FormatUnitLabelPipe } from '../../data/figures.pipes';
import { DateRowComponent } from '../entries/date-row.component';
import { EntryForm } from '../entries/entry-form';
import { EntryFormComponent } from '../entries/entry-form.component';
import { collidingPeriod, dayOf, firstFreeDay, periodText, priceUnitText, startingOn } from '../entries/entry-rules';
import { NumberFieldComponent } from '../entries/number-field.component';
import { PRICE_PLACEHOLDER, parseCents, priceProblem } from '../entries/typed-number';

/**
 * The price is typed text in whole currency, not in cents. An empty endDate means that none is
 * chosen, which is fine only while isCurrentTariff is on.
 */
interface Fields {
  price: string;
  unit: EnergyUnit;
  isCurrentTariff: boolean;
  startDate: string;
  endDate: string;
}

/**
 * Serves twice: as the first values of the form controls and as the base of a new tariff, which
 * then only replaces the unit and the start.
 */
const EMPTY: Fields = { price: '', unit: 'kWh', isCurrentTariff: true, startDate: '', endDate: '' };

@Component({
  selector: 'app-energy-tariffs-input',
  imports: [
    DateRowComponent,
    EntryFormComponent,
    FormatUnitLabelPipe,
    ListComponent,
    ListItemComponent,
    NumberFieldComponent,
    OptionComponent,
    SelectComponent,
    SwitchRowComponent,
  ],
  templateUrl: './energy-tariffs-input.component.html',
})
export class EnergyTariffsInputComponent extends EntryForm<EnergyTariff, Fields> {
  readonly texts = {
    titleAdd: $localize`Add Energy Tariff`,
    titleEdit: $localize`Edit Energy Tariff`,
    deleteButton: $localize`Delete tariff`,
    deleteQuestion: $localize`Delete this tariff?`,
  };
  readonly form = this.formOf(
    inject(NonNullableFormBuilder).group(EMPTY),
    ['price', 'unit'],
    ['isCurrentTariff', 'startDate', 'endDate'],
  );

  /**
   * The Set drops duplicates, so a new tariff or one in kWh or m3 offers just these two. A stored
   * tariff in another unit adds its own as a third, or the select could not show it.
   */
  protected readonly availableConsumptionUnits = computed(() => [
    ...new Set<EnergyUnit>(['kWh', 'm3', this.entry()?.unit ?? 'kWh']),
  ]);
  protected readonly unitPricePlaceholder = PRICE_PLACEHOLDER;
  /**
   * Follows the unit chosen in this form, not the one of the home, so the suffix changes with the
   * select.
   */
  protected readonly priceUnit = computed(() => priceUnitText(this.valtry.currency, this.form.value().unit));
  protected readonly priceProblem = computed(() => priceProblem(this.form.value().price));
  /** The period of the other tariff. Until the end is chosen, the first day alone is compared. */
  protected readonly dateRangeAlreadyExists = computed(() => {
    const { isCurrentTariff, startDate, endDate } = this.form.value();
    // A null end counts as for ever, so a current tariff from 2024-02-01 collides with one that
    // ends on 2024-03-31, and with any that starts later. For a tariff that has ended, an end
    // still missing falls back to the first day.
    const other = collidingPeriod({ startDate, endDate: isCurrentTariff ? null : endDate || startDate }, this.others());
    return other && !this.form.pristine() ? periodText(other) : '';
  });

  protected onStartDateChanged(day: string): void {
    // Picking a start after the chosen end empties the end, which then has to be picked again
    // unless the tariff is the current one.
    this.form.control.patchValue(startingOn(day, this.form.value().endDate));
  }

  protected fetch(): Observable<EnergyTariff[]> {
    // No tariffs may arrive as null or undefined; the form works with an empty list instead.
    return this.valtry.fetchTariffs().pipe(map((tariffs) => tariffs ?? []));
  }

  protected initialValue(tariff: EnergyTariff | undefined): Fields {
    if (!tariff) {
      // firstFreeDay gives an empty text when there is no tariff or one still runs. Today fills in
      // then, so a new tariff starts with a day in any case.
      const startDate = firstFreeDay(this.others(), this.today) || this.today;
      // Any unit other than m3, or none yet, becomes kWh.
      return { ...EMPTY, unit: this.unit() === 'm3' ? 'm3' : 'kWh', startDate };
    }
    // The end decides the switch: a tariff without one is the current one, and its end field stays
    // empty.
    return {
      price: toTyped(tariff.tariffInCents / 100),
      unit: tariff.unit,
      isCurrentTariff: !tariff.endDate,
      startDate: dayOf(tariff.startDate),
      endDate: dayOf(tariff.endDate ?? ''),
    };
  }

  protected write(
    { price, unit, isCurrentTariff, startDate, endDate }: Fields,
    id?: string,
  ): Observable<unknown> | undefined {
    const cents = parseCents(price);
    // An end is required only when the switch is off. A price of 0 or one that cannot be read
    // gives no cents and stops the write too.
    if (!cents || !(isCurrentTariff || endDate) || this.dateRangeAlreadyExists()) return undefined;
    // The end is left out while the switch is on, even if the field still holds a day from before.
    // The order has to fit both calls, since the tuple is spread into them.
    const tariff = [cents, unit, startDate, isCurrentTariff ? undefined : endDate] as const;
    return id ? this.api.updateTariff(id, ...tariff) : this.api.saveTariff(...tariff);
  }

  /** An end that was chosen earlier is not sent with the current tariff. */
  protected override asStored(value: Fields): Fields {
    // Only the end is replaced; the rest is what the base class makes of the value. With the
    // switch on, a leftover 2024-03-31 becomes an empty text, in line with what write sends.
    return { ...super.asStored(value), endDate: value.isCurrentTariff ? '' : value.endDate };
  }

  protected remove({ id }: EnergyTariff): Observable<unknown> {
    return this.api.deleteTariff(id);
  }
}
