import { DestroyRef, Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Observable, map } from 'rxjs';
import { LANGUAGE_LOCALES, languageFromPath } from '../../../base/languages';
import { DeviceFacade } from '../../../core/devices/device.facade';
import { HomeFacade } from '../../../core/home/home.facade';
import { InstallationDatadogRumService } from '../data/installation-datadog-rum.service';
import { InstructionFlowStep, StepAnswers, UserInput } from '../data/instruction-flow-step';
import { WizoService } from '../data/wizo.service';
import { InstallationFlowService } from '../flow/installation-flow.service';
import { contentOf } from './step-rules';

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
  /** What the user has answered on the way to the shown step, the latest one last. */
  private answersBehind = this.takeAnswersFromHelp();

  readonly instructionId = inject(ActivatedRoute).snapshot.paramMap.get('instructionId') ?? '';
  readonly step = signal<InstructionFlowStep | undefined>(undefined);
  readonly userInput = signal<UserInput>({});
  readonly isBusy = signal(false);
  readonly hasFailed = signal(false);
  /** The step was opened elsewhere, so the user may not have seen those before it. */
  readonly hasMovedElsewhere = signal(false);

  open(restart: boolean): void {
    const country = this.home()?.address?.country;
    if (restart) this.answersBehind = [];
    const step$ = restart
      ? this.wizo.startInstructionFlow(this.serial, this.instructionId, this.locale, country)
      : this.currentStep();
    this.ask(step$, (step) => this.returnTo(step));
  }

  next(): void {
    const answer$ = this.wizo
      .traverseInstructionFlowToNextStep(this.serial, this.instructionId, this.locale, this.userInput())
      .pipe(map((answer) => (answer && 'failedToLoad' in answer ? null : answer)));
    const goOn = (step: InstructionFlowStep): void => {
      this.answersBehind.push(this.answers());
      this.show(step, {});
    };
    this.move(answer$, goOn, (step) => (this.step()?.isLastStep ? this.finish() : goOn(step)));
  }

  previous(): void {
    const answer$ = this.wizo.traverseInstructionFlowToPreviousStep(this.serial, this.instructionId, this.locale);
    this.move(answer$, (step) => this.returnTo(step));
  }

  keepAnswersForHelp(): void {
    this.flow.answersBeforeHelp = [...this.answersBehind, this.answers()];
  }

  private answers(): StepAnswers {
    return { step: contentOf(this.step()), userInput: this.userInput() };
  }

  /** Only who comes straight from the help finds the wires as they were, with the power still off. */
  private takeAnswersFromHelp(): StepAnswers[] {
    const held = this.flow.states.state() === 'INSTRUCTIONS_HELP' ? this.flow.answersBeforeHelp : undefined;
    this.flow.answersBeforeHelp = undefined;
    return held ?? [];
  }

  /**
   * The backend moves on from its own position. After a lost answer, or when support has the same instruction open, that
   * is not the step on the screen, and the move would skip a step: perhaps the one about the power. `show` then shows
   * where the backend is.
   */
  private move(
    answer$: Observable<InstructionFlowStep | null>,
    show: (step: InstructionFlowStep) => void,
    arrive = show,
  ): void {
    const { isInDoubt } = this;
    this.ask(this.currentStep(), (current) => {
      if (contentOf(current) === contentOf(this.step())) return this.ask(answer$, arrive);
      show(current);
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

  /** Shows a step with what the user has answered there before. */
  private returnTo(step: InstructionFlowStep): void {
    const index = this.answersBehind.findLastIndex((answers) => answers.step === contentOf(step));
    const [answers] = index < 0 ? [] : this.answersBehind.splice(index);
    this.show(step, answers?.userInput ?? {});
  }

  private show(step: InstructionFlowStep, userInput: UserInput): void {
    this.step.set(step);
    this.userInput.set(userInput);
    this.hasMovedElsewhere.set(false);
    this.tracker.setFlowStepId(step.description);
    this.markProgress('IN_PROGRESS');
  }

  private finish(): void {
    this.isBusy.set(true);
    this.markProgress('COMPLETED');
    // The device's page still says that it is not installed. After a failure the next refresh tells.
    this.devices.loadDeviceList().subscribe({ error: () => undefined });
    // In place of the steps: the phone's back button would lead back through all of them.
    this.flow.navigateToState('INSTALLATION_COMPLETE', true, { instructionId: this.instructionId, rating: undefined });
  }

  /** The overview decides by this whether it offers to resume, and it does not ask the backend again. */
  private markProgress(progress: string): void {
    this.flow.instructions.update((all) =>
      all?.map((instruction) => (instruction.id === this.instructionId ? { ...instruction, progress } : instruction)),
    );
  }
}
