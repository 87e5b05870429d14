/*
 * Shows the current grouping of days as a row and tells the page when it is clicked; what opens
 * then is up to the page.
 */
import { Component, booleanAttribute, computed, input, output } from '@angular/core';
import { ScheduleDayType } from '../../core/schedules/schedule';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { dayTypeLabel } from './schedule-texts';

/** The row that says which days share their blocks. */
@Component({
  selector: 'app-schedule-days',
  imports: [ListComponent, ListItemComponent],
  template: `
    <app-list [elevationLevel]="1">
      <app-list-item interactive arrow [disabled]="disabled()" (click)="disabled() || enterOrClick.emit()">
        <span primary-text i18n>Schedule Days</span>
        <span secondary-text>{{ label() }}</span>
      </app-list-item>
    </app-list>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class ScheduleDaysComponent {
  readonly dayType = input.required<ScheduleDayType>();
  readonly disabled = input(false, { transform: booleanAttribute });
  /**
   * Stays silent while the row is disabled: the template tests disabled() before it emits, so the
   * page need not check again.
   */
  readonly enterOrClick = output();

  /**
   * The short form, such as "Mon – Fri, Sat, Sun" for THREE_DAY.
   */
  protected readonly label = computed(() => dayTypeLabel(this.dayType()));
}
