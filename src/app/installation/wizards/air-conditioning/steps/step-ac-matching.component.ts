/*
 * Finds out the model of the air conditioner from a signal of its remote control. The button
 * starts a recognition on the server, which is then polled until it has an outcome or the time is
 * up. Outcomes are collected over all attempts, and stateAfter turns the list into the next state,
 * from which the picture, the button text and its lock are derived. A known model or repeated
 * unknown ones settle the step, and the same button then confirms it.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { filter, map, of, timeout } from 'rxjs';
import { FrimInstallation } from '../../../../core/devices/frim-installation';
import { FrimInstallationService } from '../../../../core/devices/frim-installation.service';
import { FrimInstallationFlowService } from '../flow/frim-installation-flow.service';
import { STEP_PARTS } from '../frame/step-parts';
import { injectStepRequest } from '../frame/step-request';
import { StepPoll } from '../frame/waiting';
import { AcMatchingState, MatchingOutcome, stateAfter } from './ac-matching';

const SIGNAL_WITHIN_MS = 60_000;

/**
 * The record type makes the compiler demand an entry for each state, so a new state cannot be left
 * without one.
 */
const MEDIA: Record<AcMatchingState, { video?: string; image?: string }> = {
  [AcMatchingState.Start]: { video: 'frim-installation-flow/matching-start' },
  [AcMatchingState.WaitSignal]: { video: 'frim-installation-flow/matching-press-button' },
  [AcMatchingState.NoSignal]: { image: 'signal-failed.svg' },
  [AcMatchingState.KnownModel]: { image: 'signal-received.svg' },
  [AcMatchingState.UnknownModel]: { image: 'signal-unknown.svg' },
  [AcMatchingState.ContactSupport]: { image: 'signal-failed.svg' },
  [AcMatchingState.AcSpecs]: { image: 'signal-unknown.svg' },
};

/** The control recognises the air conditioner by one signal of its remote control. */
@Component({
  selector: 'app-step-ac-matching',
  imports: [STEP_PARTS],
  templateUrl: './step-ac-matching.component.html',
})
export class StepAcMatchingComponent {
  readonly installation = input.required<FrimInstallation>();
  readonly isLoading = input.required<boolean>();

  private readonly flow = inject(FrimInstallationFlowService);
  private readonly api = inject(FrimInstallationService);
  private readonly send = injectStepRequest();
  /**
   * Grows by one outcome per attempt and is not emptied, as the limits count over the whole step.
   * After no signal, unknown model, no signal, the count for no signal is 2 and the user may try
   * again; one more leads to the contact with support.
   */
  private readonly outcomes: MatchingOutcome[] = [];

  protected readonly State = AcMatchingState;
  protected readonly poll = new StepPoll();
  protected readonly state = signal(AcMatchingState.Start);
  protected readonly media = computed(() => MEDIA[this.state()]);
  /**
   * The two states in which the button goes on instead of starting another attempt.
   */
  protected readonly isSettled = computed(() =>
    [AcMatchingState.KnownModel, AcMatchingState.AcSpecs].includes(this.state()),
  );
  protected readonly primaryButtonDisabled = computed(
    () => this.isLoading() || this.state() === AcMatchingState.WaitSignal,
  );
  protected readonly primaryButtonText = computed(() => {
    if (this.state() === AcMatchingState.Start) return $localize`Next`;
    return this.isSettled() || this.state() === AcMatchingState.WaitSignal ? $localize`Continue` : $localize`Try again`;
  });

  protected onPrimaryButtonClick(): void {
    if (this.isSettled()) this.flow.confirmIrRecognitionStep();
    else this.send(this.flow.startIrRecognition(), () => this.waitForSignal());
  }

  private waitForSignal(): void {
    this.state.set(AcMatchingState.WaitSignal);
    // The order matters: 'LISTENING' is filtered out before the timeout, which waits for the first
    // value and would otherwise be satisfied by the first poll. When the time is up, the timeout
    // leaves the poll, which stops it, and 'NO_SIGNAL' takes the place of an answer.
    this.poll
      .run(
        () => this.api.getIrRecognition(this.installation().id),
        1000,
        ({ state }) => state !== 'LISTENING',
      )
      .pipe(
        map(({ state }) => state),
        filter((state) => state !== 'LISTENING'),
        timeout({ first: SIGNAL_WITHIN_MS, with: () => of('NO_SIGNAL' as const) }),
      )
      .subscribe((outcome) => {
        this.outcomes.push(outcome);
        this.state.set(stateAfter(this.outcomes));
      });
  }
}
