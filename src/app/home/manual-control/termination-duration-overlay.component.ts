/*
 * Joins the time slider to the countdown service and tells the owner what was chosen. A press
 * pauses the countdown, each chosen position is pushed into the service, and `termination$` brings
 * it back to the time display and the slider. The release hands the last value to `save`, which
 * emits it. The service has to be provided further up, since the sheet shares it.
 */
import { Component, OnDestroy, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PanelBottomOverlayComponent } from '../../ui-kit/panel/panel-bottom-overlay.component';
import { quietSave } from '../../base/quiet-save';
import { ManualControlDurationComponent } from './manual-control-duration.component';
import { TerminationTimeSliderComponent } from './termination-time-slider.component';
import { TerminationCountdown, TerminationTimeService } from './termination-time.service';

const DAY_MS = 86_400_000;

/** The sheet in which the user changes how long manual control lasts. */
@Component({
  selector: 'app-termination-duration-overlay',
  imports: [ManualControlDurationComponent, PanelBottomOverlayComponent, TerminationTimeSliderComponent],
  template: `
    <app-panel-bottom-overlay i18n-titleText titleText="Manual control ends" (closed)="close()">
      <app-manual-control-duration translate="no" bigCenteredTime infinityIcon />
      <app-termination-time-slider
        [isInfinite]="countdown()?.type === 'MANUAL'"
        [remainingTime]="countdown()?.duration"
        [nextTimeBlock]="nextTimeBlock()"
        [hasInfinityOption]="hasInfinityOption()"
        (interacting)="onInteracting($event)"
        (terminationTime)="push({ type: 'TIMER', duration: $event })"
        (terminationInfinite)="push({ type: 'MANUAL', duration: NaN })"
        (terminationNextTimeBlock)="push({ type: 'NEXT_TIME_BLOCK', duration: $event, expiry: nextTimeBlock() })"
      />
    </app-panel-bottom-overlay>
  `,
  styles: `
    app-termination-time-slider {
      margin: 9px 0 16px;
    }
  `,
})
export class TerminationDurationOverlayComponent implements OnDestroy {
  private readonly terminationTime = inject(TerminationTimeService);
  readonly hasInfinityOption = input(true);
  readonly nextTimeBlockStart = input<Date | string>();

  readonly terminationUpdate = output<TerminationCountdown>();
  /** From the press of the time slider until the choice is sent or dropped. */
  readonly sliderInteraction = output<boolean>();
  readonly closed = output();

  /**
   * Templates cannot reach globals, so the `NaN` they use has to be a member.
   */
  protected readonly NaN = NaN;
  protected readonly countdown = toSignal(this.terminationTime.termination$);
  /** A block further away than a day is not offered. */
  protected readonly nextTimeBlock = computed(() => {
    // A start 23 hours ahead is offered, one 25 hours ahead is not. A start that has passed gives
    // a negative difference and stays on offer.
    const start = this.nextTimeBlockStart();
    return start && new Date(start).getTime() - Date.now() < DAY_MS ? start : undefined;
  });

  private readonly save = quietSave<TerminationCountdown>({
    delayMs: 500,
    onPress: 'cancel',
    onDestroy: 'send',
    // The choice goes out before the interaction is said to be over, so the owner already has it
    // by then.
    send: (chosen) => {
      this.terminationUpdate.emit(chosen);
      this.sliderInteraction.emit(false);
    },
  });

  /** The panel may go with its sheet open. After this hook the outputs no longer reach it. */
  ngOnDestroy(): void {
    this.save.flush();
  }

  protected close(): void {
    // A choice that still waits must go out before `closed`. The false follows even when nothing
    // waited, or the owner could take the interaction for unfinished.
    this.save.flush();
    this.sliderInteraction.emit(false);
    this.closed.emit();
  }

  protected onInteracting(isInteracting: boolean): void {
    // Matters on release only: the slider has pushed its last position by then, so this is the
    // final choice.
    const chosen = this.terminationTime.getCurrentTermination();
    if (isInteracting) {
      this.sliderInteraction.emit(true);
      this.save.press();
      // Without the pause a pushed timer would start to run down while the user is still dragging.
      this.terminationTime.pause();
    } else if (chosen) {
      this.save.release(chosen);
    }
  }

  protected push(countdown: TerminationCountdown): void {
    this.terminationTime.updateTermination(countdown);
  }
}
