/*
 * Lets the user check a recorded mode on the real air conditioner. After an instruction the
 * control sends the recorded command for on, and a switch then sends on or off as often as the
 * user likes. The verdict is the user's: one button reports success, the other opens a dialog that
 * offers to teach the mode again. What follows either verdict is up to the parent.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { RecordingMode } from '../../../../core/devices/frim-installation';
import { ConfirmDialogComponent } from '../../../../ui-kit/dialog/confirm-dialog.component';
import { ListComponent } from '../../../../ui-kit/lists/list.component';
import { SwitchRowComponent } from '../../../../ui-kit/lists/switch-row.component';
import { FrimInstallationFlowService } from '../flow/frim-installation-flow.service';
import { STEP_PARTS } from '../frame/step-parts';
import { injectStepRequest } from '../frame/step-request';

type TestModeState = 'TESTING_INSTRUCTION' | 'TESTING_COMMANDS';

/** The control replays what it has recorded, and the user says whether the air conditioner follows. */
@Component({
  selector: 'app-step-setup-ac-clc-recording-test-mode',
  imports: [STEP_PARTS, ConfirmDialogComponent, ListComponent, SwitchRowComponent],
  template: `
    @if (state() === 'TESTING_INSTRUCTION') {
      <app-frim-step i18n-heading heading="Testing" image="ac-recording-testing.png">
        <p i18n>Point your Frimo towards your AC for testing</p>
        <button kivoButton type="button" [disabled]="isLoading()" i18n (click)="startTesting()">Next</button>
      </app-frim-step>
    } @else {
      <app-frim-step i18n-heading heading="Test if kivo&#x2060;° can control your AC" image="ac-recording-testing.png">
        <app-list>
          <app-switch-row
            i18n-label
            label="AC Power"
            [isOn]="isOn()"
            [disabled]="isLoading()"
            (isOnChange)="switchPower($event)"
          />
        </app-list>
        <button kivoButton type="button" [disabled]="isLoading()" i18n (click)="completed.emit()">Works well</button>
        <button kivoButton="secondary" type="button" [disabled]="isLoading()" i18n (click)="asksToReteach.set(true)">
          Does not work
        </button>
      </app-frim-step>
    }
    @if (asksToReteach()) {
      <app-confirm-dialog
        stacked
        i18n-titleText
        titleText="Reteach"
        i18n-text
        text="Something must have gone wrong while recording."
        i18n-confirmText
        confirmText="Reteach {{ modeName() }} mode"
        (confirmed)="reteachRequested.emit()"
        (cancelled)="asksToReteach.set(false)"
      />
    }
  `,
  styles: 'app-list { margin-top: 16px; color: var(--color-text-primary); }',
})
export class TestModeComponent {
  readonly mode = input.required<RecordingMode>();
  /**
   * Blocks the switch and the buttons while a request runs, so that no second command overtakes
   * the first.
   */
  readonly isLoading = input.required<boolean>();
  readonly completed = output();
  readonly reteachRequested = output();

  private readonly flow = inject(FrimInstallationFlowService);
  private readonly send = injectStepRequest();

  protected readonly state = signal<TestModeState>('TESTING_INSTRUCTION');
  /**
   * Holds what was last asked of the air conditioner, not what it really does; the user has to
   * compare the two. It must start as false, because a failed first command puts it back to that.
   */
  protected readonly isOn = signal(false);
  /**
   * Cancelling closes the dialog. Confirming leaves this true, since the parent then replaces the
   * whole component and the dialog goes with it.
   */
  protected readonly asksToReteach = signal(false);
  protected readonly modeName = computed(() =>
    this.mode() === 'HEAT' ? $localize`:Mode of air conditioning:HEAT` : $localize`:Mode of air conditioning:COOL`,
  );

  /**
   * Sends the first command itself, so the user sees a reaction without touching the switch.
   */
  protected startTesting(): void {
    // The page changes before the command is answered. If that command fails, the switch stands at
    // off and the user can try again with it.
    this.state.set('TESTING_COMMANDS');
    this.switchPower(true);
  }

  /** The switch returns when its command was not sent, or a good recording would be taken for a bad one. */
  protected switchPower(isOn: boolean): void {
    // Set ahead of the answer so that the switch follows the finger. For example, switching on
    // sets true and sends 'ON'; if that fails, the last callback sets false again.
    this.isOn.set(isOn);
    this.send(
      this.flow.testAcModeRecordingStep(this.mode(), isOn ? 'ON' : 'OFF'),
      () => undefined,
      () => this.isOn.set(!isOn),
    );
  }
}
