/*
 * Teaches the control one mode: the user picks a temperature, prepares the remote control and then
 * sends its commands while the server is polled for the progress. A recording is first
 * initialised, which yields the run with its steps, and only then started. Starting all steps and
 * repeating a failed one both end in the same polling, which keeps the run and the screen state up
 * to date. The rules for ranges and states come from the teaching helpers.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { formatFigure } from '../../../../base/format-number';
import { AcModeRecordingRun, RecordingMode, remoteControlUnit } from '../../../../core/devices/frim-installation';
import { SvgSymbolDirective } from '../../../../ui-kit/icons/svg-symbol.directive';
import { FormFieldInputDirective } from '../../../../ui-kit/lists/form-field-input.directive';
import { FormFieldComponent } from '../../../../ui-kit/lists/form-field.component';
import { ThemedImageDirective } from '../../../../ui-kit/media/themed-image.directive';
import { FrimInstallationFlowService } from '../flow/frim-installation-flow.service';
import { STEP_PARTS } from '../frame/step-parts';
import { injectStepRequest } from '../frame/step-request';
import { StepPoll } from '../frame/waiting';
import {
  TEMPERATURE_RANGES,
  TeachModeState,
  firstFailedStep,
  isValidTemperature,
  restarted,
  stateOfRun,
} from './teaching';

/** Records the remote control's commands for one mode at one temperature. */
@Component({
  selector: 'app-step-setup-ac-clc-recording-teach-mode',
  imports: [STEP_PARTS, FormFieldComponent, FormFieldInputDirective, SvgSymbolDirective, ThemedImageDirective],
  templateUrl: './teach-mode.component.html',
  styleUrl: './teach-mode.component.css',
})
export class TeachModeComponent {
  readonly mode = input.required<RecordingMode>();
  readonly isLoading = input.required<boolean>();
  readonly completed = output();

  private readonly flow = inject(FrimInstallationFlowService);
  private readonly send = injectStepRequest();
  private readonly installation = toSignal(this.flow.installation$);
  /**
   * The installation is undefined until its stream first emits, so the unit has to be derivable
   * without one.
   */
  private readonly unit = computed(() => remoteControlUnit(this.installation()));

  protected readonly poll = new StepPoll();
  protected readonly state = signal<TeachModeState>('TEMPERATURE_SELECTION');
  protected readonly run = signal<AcModeRecordingRun>({ steps: [] });
  protected readonly temperature = signal<number | undefined>(undefined);

  protected readonly range = computed(() => TEMPERATURE_RANGES[this.unit()]);
  protected readonly isValid = computed(() => isValidTemperature(this.temperature(), this.unit()));
  protected readonly temperatureText = computed(() => `${formatFigure(this.temperature() ?? NaN)}${this.range().sign}`);
  protected readonly modeName = computed(() =>
    this.mode() === 'HEAT' ? $localize`:Mode of air conditioning:Heat` : $localize`:Mode of air conditioning:Cool`,
  );
  /**
   * True as soon as one step is finished. It turns false again when all steps are restarted, as
   * that sets them back to 'WAITING'.
   */
  protected readonly hasRecordedStep = computed(() =>
    this.run().steps.some(({ recordingState }) => recordingState === 'FINISHED'),
  );
  protected readonly recordingImage = computed(() => {
    if (this.state() === 'RECORDING_FAILED') return 'signal-failed.svg';
    return this.state() === 'RECORDING_COMPLETED' ? 'signal-received.svg' : 'ac-rec-instructions.png';
  });

  protected initialize(): void {
    // An undefined temperature is not valid either, which is what makes the non-null assertion
    // below hold.
    if (!this.isValid()) return;
    this.send(this.flow.initializeAcModeRecording(this.mode(), this.temperature()!), ({ runs }) => {
      this.run.set(runs[0]);
      this.state.set('AC_REMOTE_PREPARATION');
    });
  }

  /**
   * Starts the steps from the first one, also after an earlier attempt, whose results are then
   * dropped from the local run.
   */
  protected recordAll(): void {
    this.send(this.flow.startAcModeRecording(this.mode()), () => this.follow(restarted(this.run())));
  }

  /**
   * Needs a run with a failed step, since the index is -1 otherwise. With the steps FINISHED,
   * FAILED, WAITING the index is 1, and the local run becomes FINISHED, WAITING, WAITING, so what
   * is already recorded stays.
   */
  protected recordFailedStep(): void {
    const index = firstFailedStep(this.run());
    this.send(this.flow.restartAcModeRecordingStep(this.mode(), index), () =>
      this.follow(restarted(this.run(), index)),
    );
  }

  /**
   * Shows the restarted run at once, as the old one would still carry its failure until the first
   * answer. It then asks every 2000 ms. The same function, stateOfRun, decides when the polling
   * ends and what the screen shows, so the two cannot disagree.
   */
  private follow(start: AcModeRecordingRun): void {
    this.run.set(start);
    this.state.set('RECORDING_COMMANDS');
    this.poll
      .run(
        () => this.flow.getAcModeRecordingRun(this.mode()),
        2000,
        (run) => stateOfRun(run) !== 'RECORDING_COMMANDS',
      )
      .subscribe((run) => {
        this.run.set(run);
        this.state.set(stateOfRun(run));
      });
  }
}
