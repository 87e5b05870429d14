/*
 * Supplies the line below the pill with a countdown and two flags derived from the room's overlay
 * and UI state. Without an overlay the room follows its schedule; with one, it counts as doing so
 * only while it is offline. The duration sheet is not part of this component: openDurationOverlay
 * merely tells the parent that it is wanted.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Room } from '../../core/rooms/room';
import { IconButtonComponent } from '../../ui-kit/buttons/icon-button.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { DayDatePipe } from '../../ui-kit/temperature/day-date';
import { ManualControlDurationComponent } from '../manual-control/manual-control-duration.component';
import { TerminationTimeService } from '../manual-control/termination-time.service';
import { KivoModeDisplayComponent } from './kivo-mode-display.component';
import { NextScheduleChangeComponent } from './next-schedule-change.component';
import { RoomUiStateType } from './room-ui-state';

/** One line below the pill: what happens next in the room. */
@Component({
  selector: 'app-room-details-next-change',
  imports: [
    DayDatePipe,
    IconButtonComponent,
    KivoModeDisplayComponent,
    ManualControlDurationComponent,
    NextScheduleChangeComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './next-change.component.html',
  styles: `
    .row {
      display: flex;
      gap: 6px;
      align-items: center;
      justify-content: center;
      min-height: 32px;
    }
    svg {
      flex: none;
    }
    small {
      display: block;
      font: var(--kvd-text-caption);
      font-variant-numeric: tabular-nums;
    }
  `,
})
export class NextChangeComponent {
  readonly room = input.required<Room>();
  readonly roomUiState = input.required<RoomUiStateType>();
  readonly openDurationOverlay = output();

  /**
   * The service comes from an injector further up, such as that of the panel, so the countdown
   * belongs to the same room. The value is undefined until termination$ has emitted.
   */
  protected readonly countdown = toSignal(inject(TerminationTimeService).termination$);
  /**
   * A room without an overlay gives false.
   */
  protected readonly isBoost = computed(() => !!this.room().overlay?.setting.isBoost);
  /**
   * An offline room is shown as following its schedule even if its record still holds an overlay.
   */
  protected readonly followsSchedule = computed(() => this.roomUiState() === 'OFFLINE' || !this.room().overlay);
}
