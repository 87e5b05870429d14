/*
 * Decides how the installation ended and offers the matching next step. Each attempt fetches the
 * finished instruction, judge() turns it into an Outcome, and the outcome signal feeds the back
 * action, the picture and the bridging check. The methods then lead on to feedback, bridging or
 * adding a device. For some devices, leaving the screen also stores a date.
 */
import { Component, DestroyRef, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject, Observable, defaultIfEmpty, map, of, startWith, switchMap, timer } from 'rxjs';
import { onPageHide } from '../../../base/page-hide';
import { INSTALLATION_DATE_KEY } from '../../../core/heat-pump/installation-date-key';
import { Instruction } from '../../../core/instructions/instruction';
import { PersistedStorageService } from '../../../core/stored-items/persisted-storage.service';
import { NavigationHelper } from '../../../host/navigation/navigation-helper';
import { StackRouter } from '../../../host/navigation/stack-router.service';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { RatingBlockComponent } from '../../../ui-kit/feedback/rating-block.component';
import { ProductNamePipe } from '../../../ui-kit/temperature/product-name.pipe';
import { InstallationCompleteBridgingComponent } from '../bridging/installation-complete-bridging.component';
import { InstallationDatadogRumService } from '../data/installation-datadog-rum.service';
import { InstallationFlowService } from '../flow/installation-flow.service';
import { FlowScreenComponent } from '../overview/flow-screen.component';
import { companionOf } from './companion-devices';
import { injectFinishedInstruction } from './finished-instruction';
import { InstallationIncompleteComponent } from './installation-incomplete.component';

/** Long enough to read the thanks for the rating. */
const FEEDBACK_DELAY_MS = 800;

/**
 * judge() sets at most one of the flags to true. An instruction without flags means that nothing
 * is known to be left to do.
 */
interface Outcome {
  instruction?: Instruction;
  needsBridging?: boolean;
  isIncomplete?: boolean;
  hasFailed?: boolean;
}

/** Ends the steps: says what is left to do, or asks how it went. */
@Component({
  selector: 'app-installation-complete',
  imports: [
    ButtonComponent,
    FlowScreenComponent,
    InstallationCompleteBridgingComponent,
    InstallationIncompleteComponent,
    ProductNamePipe,
    RatingBlockComponent,
  ],
  templateUrl: './installation-complete.component.html',
  styles: `
    .outcome {
      animation: fade-in 0.3s;
    }
    @keyframes fade-in {
      from {
        opacity: 0;
      }
    }
  `,
})
export class InstallationCompleteComponent {
  protected readonly flow = inject(InstallationFlowService);
  private readonly tracker = inject(InstallationDatadogRumService);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly storage = inject(PersistedStorageService);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * startWith runs for each subscription, so a new attempt first clears the old outcome and then
   * brings the new one.
   */
  private readonly outcome$ = injectFinishedInstruction().pipe(
    switchMap((found) => this.judge(found)),
    startWith(undefined),
  );

  /**
   * Emitting here starts another attempt: switchMap drops the running one and subscribes to
   * outcome$ again. It must be declared before outcome, because toSignal subscribes at once.
   */
  protected readonly attempts$ = new BehaviorSubject<void>(undefined);
  protected readonly outcome = toSignal(this.attempts$.pipe(switchMap(() => this.outcome$)));
  protected readonly isBridging = computed(() => this.outcome()?.instruction?.instructionType === 'BRIDGING');
  /**
   * Only a missing companion selects the incomplete picture. The other path also applies while the
   * outcome is unknown.
   */
  protected readonly image = computed(() =>
    this.outcome()?.isIncomplete
      ? 'assets/images/installation-flow/incomplete-installation.svg'
      : 'assets/images/installation-flow/complete-installation.svg',
  );

  constructor() {
    this.tracker.unsetFlowStepId();
    if (!this.flow.isZP() || !this.flow.isLineLumo()) return;
    // From now on the heat pump counts as being configured.
    const remember = () => this.storage.setItem(INSTALLATION_DATE_KEY, new Date().toISOString(), ['HOME']);
    // The time is taken when remember runs, so it is the moment of leaving and not that of opening
    // the screen.
    this.destroyRef.onDestroy(remember);
    // Covers a page that is hidden without the component being destroyed. What onPageHide returns
    // is run on destruction.
    this.destroyRef.onDestroy(onPageHide(remember));
  }

  protected back(): void {
    const instruction = this.outcome()?.instruction;
    // Does nothing until an outcome with an instruction has arrived, as the device to return to is
    // taken from it.
    if (instruction) this.flow.navigateToInstructionFlow(instruction.device, instruction, false);
  }

  protected submitRating(rating: number): void {
    // Sent before the delay starts. Leaving within the 800 ms cancels only the move to the
    // feedback screen, not the rating.
    this.tracker.submitCustomerFeedback(rating);
    timer(FEEDBACK_DELAY_MS)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.flow.navigateToState('FEEDBACK', false, { rating }));
  }

  protected selectThermostatModelForBridging(): void {
    this.tracker.trackGoToBridgingFromCompleteInstructions();
    this.flow.navigateToState('BRIDGING_INFORMATION');
  }

  protected openBridgingInstructionsOverview(): void {
    this.flow.navigateToState('BRIDGING_INSTRUCTIONS_OVERVIEW');
  }

  protected goToAddJtDeviceConnectivityFlow(): void {
    const queryParams = { serialNumber: this.flow.deviceSerialNumber, deviceType: this.flow.deviceType() };
    const path = [this.paths.roomsAndDevicesSettingsPath(), 'add-device', 'uj-lumo-installation'];
    void this.stackRouter.pushRouteIfActive(path, { queryParams }, { context: this.stackRouter.getContext() });
  }

  private judge(instruction: Instruction | undefined | null): Observable<Outcome> {
    // Null stands for a failed request and gives hasFailed: true; undefined means that there is no
    // instruction and gives false.
    if (!instruction) return of({ hasFailed: instruction === null });
    // Bridging instructions are excluded, or finishing them could ask for bridging again. This
    // check precedes the one for companions, so a device that lacks both is first sent to
    // bridging.
    if (instruction.instructionType !== 'BRIDGING' && this.flow.isBridgingCase()) {
      this.tracker.setBridgingRequired();
      return of({ instruction, needsBridging: true });
    }
    const isCompanion = companionOf(instruction);
    if (!isCompanion) return of({ instruction });
    // For DEFAULT instructions of an HN72, a home with only HN72 and KD72 is incomplete, and an
    // XU72 completes it. If the request ends without a value, defaultIfEmpty gives the instruction
    // without a flag, so no companion is reported missing.
    return this.flow.loadHomeDevices().pipe(
      map((devices) => ({ instruction, isIncomplete: !devices.some(({ type }) => isCompanion(type)) })),
      defaultIfEmpty({ instruction }),
    );
  }
}
