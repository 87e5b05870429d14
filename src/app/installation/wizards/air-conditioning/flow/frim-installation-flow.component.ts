/*
 * Connects the running installation with its step screens. The flow service publishes each new
 * record, which becomes a signal for the template and is reported to the monitoring on the way.
 * The component also provides itself as the FrimFrame, so the steps inside take title, busy state
 * and exit button from here, and their header buttons call leave.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { tap } from 'rxjs';
import { FrimFrame, FrimStepComponent } from '../frame/frim-step.component';
import { StepSetupAcClcRecordingComponent } from '../recording/step-setup-ac-clc-recording.component';
import { StepAcMatchingComponent } from '../steps/step-ac-matching.component';
import { StepAcSpecsComponent } from '../steps/step-ac-specs.component';
import { StepCompletedComponent } from '../steps/step-completed.component';
import { StepConnectWifiComponent } from '../steps/step-connect-wifi.component';
import { StepDriverUploadComponent } from '../steps/step-driver-upload.component';
import { StepFwUpdateComponent } from '../steps/step-fw-update.component';
import { StepNotCompatibleComponent } from '../steps/step-not-compatible.component';
import { StepPositionDeviceComponent } from '../steps/step-position-device.component';
import { FrimDatadogRumService } from './frim-datadog-rum.service';
import { FrimInstallationFlowService } from './frim-installation-flow.service';

/** Shows the step that the installation's state names. */
@Component({
  selector: 'app-frim-installation-flow',
  imports: [
    FrimStepComponent,
    StepAcMatchingComponent,
    StepAcSpecsComponent,
    StepCompletedComponent,
    StepConnectWifiComponent,
    StepDriverUploadComponent,
    StepFwUpdateComponent,
    StepNotCompatibleComponent,
    StepPositionDeviceComponent,
    StepSetupAcClcRecordingComponent,
  ],
  providers: [{ provide: FrimFrame, useExisting: FrimInstallationFlowComponent }],
  templateUrl: './frim-installation-flow.component.html',
  styles: ':host { display: block; height: 100%; }',
})
export class FrimInstallationFlowComponent implements FrimFrame {
  private readonly flow = inject(FrimInstallationFlowService);
  private readonly tracker = inject(FrimDatadogRumService);

  /**
   * toSignal subscribes once and at once, so a step is tracked per published record, however often
   * the template reads the signal. It is undefined until the first record. The service's reset
   * does not clear it, because installation$ filters undefined out.
   */
  protected readonly installation = toSignal(
    this.flow.installation$.pipe(tap(({ state }) => this.tracker.trackInstallationStep(state))),
  );

  readonly titleText = $localize`Set up Frimo`;
  /**
   * requireSync throws if nothing is emitted on subscription. The BehaviorSubject behind the
   * stream always has a value, so the signal is never undefined, as FrimFrame demands.
   */
  readonly isLoading = toSignal(this.flow.isSubmitting$, { requireSync: true });
  /** The two last screens have a close button of their own. */
  readonly exit = computed(() => {
    // Without an installation the state is undefined and the button stays "CLOSE", so the user can
    // leave. "BACK" is never returned, which makes the steps use their panel layout.
    const state = this.installation()?.state;
    return state === 'COMPLETED' || state === 'NOT_COMPATIBLE' ? undefined : 'CLOSE';
  });

  leave(): void {
    // Not awaited; the service itself ignores a second call within its closing time.
    void this.flow.closeInstallationFlowWindow();
  }
}
