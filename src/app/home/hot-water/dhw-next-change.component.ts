/*
 * Shows one line on how long the present state lasts, chosen by uiState and, for some states, by
 * whether nextStateChange is set. OFF with a next change counts down, OFF without one waits for
 * the user, and a schedule without one shows nothing. States without a case, such as AWAY_OFF and
 * MANUAL_ON, leave the element empty. The countdown gets no input here: DhwDraft starts it from
 * the nextStateChange of the state.
 */
import { Component, input } from '@angular/core';
import { DhwState } from '../../core/hot-water/hot-water';
import { KivoIconHolidayModeComponent } from '../../ui-kit/icons/inline/kivo-icon-holiday-mode.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { DayDatePipe } from '../../ui-kit/temperature/day-date';
import { ManualControlDurationComponent } from '../manual-control/manual-control-duration.component';

/** Until when the hot water stays as it is. */
@Component({
  selector: 'app-dhw-next-change',
  imports: [DayDatePipe, KivoIconHolidayModeComponent, ManualControlDurationComponent, SvgSymbolDirective],
  template: `
    @let next = dhwState().nextStateChange;
    @switch (dhwState().uiState) {
      @case ('OFF') {
        <svg appSvgSymbol="manual-overlay-stroke" appSvgSize="16px" aria-hidden="true"></svg>
        @if (next) {
          <app-manual-control-duration />
        } @else {
          <span i18n>Until you resume schedule</span>
        }
      }
      @case ('BOOST') {
        <svg appSvgSymbol="boost" appSvgSize="16px" aria-hidden="true"></svg>
        <app-manual-control-duration />
      }
      @case ('SCHEDULE_OFF') {
        @if (next) {
          <span i18n>Next change: at {{ next | dayDate: 'HH:mm' }}</span>
        }
      }
      @case ('SCHEDULE_ON') {
        @if (next) {
          <span i18n>Next change: at {{ next | dayDate: 'HH:mm' }}</span>
        }
      }
      @case ('HOLIDAY_MODE_ON') {
        <kivo-icon-holiday-mode aria-hidden="true" />
        <span i18n>Until {{ next | dayDate: 'LT, LL' }}</span>
      }
      @case ('HOLIDAY_MODE_OFF') {
        <kivo-icon-holiday-mode aria-hidden="true" />
        <span i18n>Until {{ next | dayDate: 'LT, LL' }}</span>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: 6px;
      align-items: center;
      justify-content: center;
      text-align: center;
    }
    svg {
      flex: none;
    }
    kivo-icon-holiday-mode {
      flex: none;
      font-size: 16px;
    }
  `,
})
export class DhwNextChangeComponent {
  /**
   * After a tap on the switch, DhwDraft.after has removed nextStateChange from the record.
   * Switching off therefore shows "Until you resume schedule" and not a countdown to a change of
   * the old schedule.
   */
  readonly dhwState = input.required<DhwState>();
}
