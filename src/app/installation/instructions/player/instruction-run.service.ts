import { DestroyRef, Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Observable, map } from 'rxjs';
import { LANGUAGE_LOCALES, languageFromPath } from '../../../base/languages';
import { isBoilerExtension } from '../../../core/devices/device-models';
import { DeviceFacade } from '../../../core/devices/device.facade';
import { HomeFacade } from '../../../core/home/home.facade';
import { InstallationDatadogRumService } from '../data/installation-datadog-rum.service';
import { InstructionFlowStep, UserInput } from '../data/instruction-flow-step';
import { WizoService } from '../data/wizo.service';
import { InstallationFlowService } from '../flow/installation-flow.service';

/** Pictures do not count: a signed address can be another one in every answer. */
const contentOf = (step: InstructionFlowStep | undefined): string =>
  JSON.stringify([step?.description, step?.subSteps], (key, value: unknown) => (/URL$/.test(key) ? undefined : value));

/** Moves through the steps of the instruction that the address names. The backend keeps the position. */
@Injectable()
export class InstructionRun {
  private readonly flow = inject(InstallationFlowService);
  private readonly wizo = inject(WizoService);
  private readonly devices = inject(DeviceFacade);
  private readonly tracker = inject(InstallationDatadogRumService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly home = toSignal(inject(HomeFacade).home$);
  private readonly serial = this.flow.deviceSerialNumber ?? '';
  private readonly locale = LANGUAGE_LOCALES[languageFromPath()];
  /** A move has got no answer, so the backend may be one step further than the screen. */
  private isInDoubt = false;

  readonly instructionId = inject(ActivatedRoute).snapshot.paramMap.get('instructionId') ?? '';
  readonly step = signal<InstructionFlowStep | undefined>(undefined);
  readonly userInput = signal<UserInput>({});
  readonly isBusy = signal(false);
  readonly hasFailed = signal(false);
  /** The step was opened elsewhere, so the user may not have seen those before it. */
  readonly hasMovedElsewhere = signal(false);

  open(restart: boolean): void {
    const country = this.home()?.address?.country;
    const step$ = restart
      ? this.wizo.startInstructionFlow(this.serial, this.instructionId, this.locale, country)
      : this.currentStep();
    this.ask(step$, (step) => this.show(step));
  }

  next(): void {
    const answer$ = this.wizo
      .traverseInstructionFlowToNextStep(this.serial, this.instructionId, this.locale, this.userInput())
      .pipe(map((answer) => (answer && 'failedToLoad' in answer ? null : answer)));
    this.move(answer$, (step) => (this.step()?.isLastStep ? this.finish() : this.show(step)));
  }

  previous(): void {
    const answer$ = this.wizo.traverseInstructionFlowToPreviousStep(this.serial, this.instructionId, this.locale);
    this.move(answer$, (step) => this.show(step));
  }

  keepAnswersForHelp(): void {
    this.flow.answersBeforeHelp = { step: contentOf(this.step()), userInput: this.userInput() };
  }

  /**
   * The backend moves on from its own position. After a lost answer, or when support has the same instruction open, that
   * is not the step on the screen, and the move would skip a step: perhaps the one about the power.
   */
  private move(answer$: Observable<InstructionFlowStep | null>, arrive: (step: InstructionFlowStep) => void): void {
    const { isInDoubt } = this;
    this.ask(this.currentStep(), (current) => {
      if (contentOf(current) === contentOf(this.step())) return this.ask(answer$, arrive);
      this.show(current);
      this.hasMovedElsewhere.set(!isInDoubt);
    });
  }

  private ask(answer$: Observable<InstructionFlowStep | null>, arrive: (step: InstructionFlowStep) => void): void {
    if (this.isBusy()) return;
    this.isBusy.set(true);
    this.hasFailed.set(false);
    answer$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((step) => {
      this.isBusy.set(false);
      this.isInDoubt = !step;
      if (step) arrive(step);
      else this.hasFailed.set(true);
    });
  }

  private currentStep(): Observable<InstructionFlowStep | null> {
    return this.wizo.getCurrentInstructionFlowStep(this.serial, this.instructionId, this.locale);
  }

  private show(step: InstructionFlowStep): void {
    this.step.set(step);
    // Only who comes straight from the help finds the wires as they were, with the power still off.
    const held = this.flow.states.state() === 'INSTRUCTIONS_HELP' ? this.flow.answersBeforeHelp : undefined;
    this.flow.answersBeforeHelp = undefined;
    this.userInput.set(held?.step === contentOf(step) ? held.userInput : {});
    this.hasMovedElsewhere.set(false);
    this.tracker.setFlowStepId(step.description);
    this.markProgress('IN_PROGRESS');
  }

  private finish(): void {
    this.isBusy.set(true);
    this.markProgress('COMPLETED');
    // The device list calls such a device unfinished until it has been wired. After a failure the next refresh tells.
    if (isBoilerExtension(this.serial)) this.devices.loadDeviceList().subscribe({ error: () => undefined });
    this.flow.navigateToState('INSTALLATION_COMPLETE', false, { instructionId: this.instructionId, rating: undefined });
  }

  /** The overview decides by this whether it offers to resume, and it does not ask the backend again. */
  private markProgress(progress: string): void {
    this.flow.instructions.update((all) =>
      all?.map((instruction) => (instruction.id === this.instructionId ? { ...instruction, progress } : instruction)),
    );
  }
}
