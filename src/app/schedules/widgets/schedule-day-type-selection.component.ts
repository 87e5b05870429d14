/*
 * Turns the day types on offer into labelled options of a choice list and writes the chosen one to
 * a two-way model. The list gets its selection back from that same model, so the mark moves with
 * the choice.
 */
import { Component, computed, input, model } from '@angular/core';
import { SCHEDULE_DAY_TYPES } from '../../core/schedules/day-types';
import { ScheduleDayType } from '../../core/schedules/schedule';
import { ChoiceListComponent } from '../../ui-kit/lists/choice-list.component';
import { dayTypeLabel } from './schedule-texts';

/** The ways to group the days of a week. Saving the choice is up to the page. */
@Component({
  selector: 'app-schedule-day-type-selection',
  imports: [ChoiceListComponent],
  template: `
    <app-choice-list
      i18n-label
      label="Schedule Days"
      [options]="options()"
      [selected]="selectedDayType()"
      (choose)="selectedDayType.set($event)"
    />
  `,
  styles: `
    :host {
      --color-background-secondary-lvl-0: var(--color-background-secondary-lvl-1);

      display: block;
      padding-top: 8px;
    }
  `,
})
export class ScheduleDayTypeSelectionComponent {
  readonly selectedDayType = model.required<ScheduleDayType>();
  /**
   * All day types unless the page narrows them; the options keep the order given here.
   */
  readonly availableDayTypes = input(SCHEDULE_DAY_TYPES);

  /**
   * The value travels with its label, so the choice comes back as a day type and not as a text.
   */
  protected readonly options = computed(() =>
    this.availableDayTypes().map((value) => ({ value, label: dayTypeLabel(value) })),
  );
}
