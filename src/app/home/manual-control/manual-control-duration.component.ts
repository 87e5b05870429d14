/*
 * Shows the countdown of the `TerminationTimeService` that a parent provides, and changes nothing
 * in it. The latest value becomes a signal, from which the other members derive what the template
 * needs. Before the first value that signal is undefined, and `hasCountdown` is false.
 */
import { Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { DayDatePipe, unbroken } from '../../ui-kit/temperature/day-date';
import { TerminationTimeService } from './termination-time.service';

const DAY_IN_SECONDS = 86_400;

/** Until when manual control lasts, and how long that is. */
@Component({
  selector: 'app-manual-control-duration',
  imports: [DayDatePipe, SvgSymbolDirective],
  templateUrl: './manual-control-duration.component.html',
  styleUrl: './manual-control-duration.component.css',
  host: {
    '[class.big-centered-time]': 'bigCenteredTime()',
    '[class.is-long]': "countdown()?.type === 'NEXT_TIME_BLOCK'",
  },
})
export class ManualControlDurationComponent {
  readonly bigCenteredTime = input(false, { transform: booleanAttribute });
  readonly infinityIcon = input(false, { transform: booleanAttribute });

  protected readonly unbroken = unbroken;
  protected readonly countdown = toSignal(inject(TerminationTimeService).termination$);
  protected readonly hasCountdown = computed(() => {
    const type = this.countdown()?.type;
    return type === 'TIMER' || type === 'NEXT_TIME_BLOCK';
  });
  /**
   * Within a day the time alone is clear; from 86,400 seconds on the date goes with it. A missing
   * countdown counts as 0, while NaN is not below a day and gets the date.
   */
  protected readonly blockFormat = computed(() =>
    (this.countdown()?.duration ?? 0) < DAY_IN_SECONDS ? 'LT' : 'MMM D, LT',
  );

  /** Changes only when the spoken text does. */
  protected spokenSeconds(duration: number): number {
    // 3909 becomes 3900 and stays so until 3899 turns it into 3840.
    return duration < 60 ? duration : duration - (duration % 60);
  }

  protected remaining(time: string): string {
    return $localize`${time}:time: remaining`;
  }
}
