import { Component, booleanAttribute, input } from '@angular/core';
import { DateTime } from '../../base/time/date-time';
import { EnterOrClickDirective } from '../select/enter-or-click.directive';
import { CalendarOverlayBase } from './calendar-overlay-base.directive';

/** A field for a date, which opens the calendar. */
@Component({
  selector: 'app-date-picker-v2',
  imports: [EnterOrClickDirective],
  template: `
    <button
      #button
      type="button"
      aria-haspopup="dialog"
      [attr.aria-label]="dateString() || noDate"
      [disabled]="isDisabled()"
      [class.error]="hasError()"
      [textContent]="dateString() || noDate"
      (appEnterOrClick)="openCalendar(button)"
    ></button>
  `,
  styles: `
    :host {
      display: inline-block;
    }

    button {
      min-width: 100px;
      min-height: 32px;
      padding: 4px 12px;
      border-radius: var(--kvd-radius-full);
      font-size: min(1.0625rem, 34px);
      line-height: 1.4;
      white-space: nowrap;
      color: var(--color-text-primary);
      background: var(--color-background-tertiary-lvl-1);
    }

    .error {
      color: var(--color-error);
      background: var(--color-background-error);
    }

    button:disabled {
      opacity: 0.39;
      cursor: default;
    }
  `,
})
export class DatePickerV2Component extends CalendarOverlayBase {
  protected readonly noDate = $localize`Choose date`;
  readonly error = input(false, { transform: booleanAttribute });

  protected hasError(): boolean {
    return this.error() || (!!this.ngControl?.invalid && !!this.ngControl.touched);
  }

  protected onSelected(date: DateTime): void {
    this.report(date);
  }

  protected override onClosed(): void {
    this.reportTouched();
  }
}
