/*
 * Waits while the server brings the matching configuration onto the device. Polling starts with
 * the component and ends at 'FINISHED' or 'FAILED'. Success is confirmed to the flow service
 * without a click, whereas a failure stays on the screen with a link to support. The notice
 * depends on the polled state and on whether a confirmation is being submitted.
 */
import { Component, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FrimInstallation } from '../../../../core/devices/frim-installation';
import { FrimInstallationService } from '../../../../core/devices/frim-installation.service';
import { FrimInstallationFlowService } from '../flow/frim-installation-flow.service';
import { STEP_PARTS } from '../frame/step-parts';
import { StepPoll, openFor } from '../frame/waiting';

@Component({
  selector: 'app-step-driver-upload',
  imports: [STEP_PARTS],
  template: `
    <app-frim-step i18n-heading heading="Configuring" image="frim-configuring.png">
      <p i18n>Your Frimo is being set up to work with your AC.<br /><br />This may take a few minutes.</p>
      @if (state() === 'FAILED') {
        <app-step-notice type="warning" i18n>Update failed</app-step-notice>
      } @else if (state() === 'FINISHED' && !isSubmitting()) {
        <app-step-notice type="success" i18n>Device updated successfully.</app-step-notice>
      } @else {
        <app-step-notice busy i18n>Updating configuration…</app-step-notice>
      }
      <app-unreachable-notice [poll]="poll" />
      @if (state() === 'FAILED') {
        <a kivoButton="secondary" appExternalLink helpCenterArticle="howToContactSupport" i18n>Contact Support</a>
      } @else if (state() === 'FINISHED' && !isSubmitting()) {
        <button kivoButton type="button" i18n (click)="flow.confirmDriverUploadStep()">Continue</button>
      }
      @if (takesLong()) {
        <a kivoButton="tertiary" appExternalLink helpCenterArticle="frimFirmwareUpdate" i18n>Troubleshooting</a>
      }
    </app-frim-step>
  `,
})
export class StepDriverUploadComponent {
  readonly installation = input.required<FrimInstallation>();

  protected readonly flow = inject(FrimInstallationFlowService);
  /**
   * Undefined until the stream first emits, which the template treats as not submitting.
   */
  protected readonly isSubmitting = toSignal(this.flow.isSubmitting$);
  protected readonly poll = new StepPoll();
  /**
   * Counts five minutes from the opening of the screen, whatever the state of the upload is by
   * then.
   */
  protected readonly takesLong = openFor(300_000);
  /** A finished upload confirms itself, so its button shows only after that has failed. */
  protected readonly state = signal('');

  constructor() {
    const api = inject(FrimInstallationService);
    // The installation is read inside the request, because a required input has no value yet while
    // the constructor runs and reading it would throw.
    this.poll
      .run(
        () => api.getDriverUploadState(this.installation().id),
        1000,
        ({ state }) => state === 'FINISHED' || state === 'FAILED',
      )
      .subscribe(({ state }) => {
        // Set before the confirmation, so that the button has its state if the submission ends
        // without leaving the step. During the submission the busy notice stays.
        this.state.set(state);
        if (state === 'FINISHED') this.flow.confirmDriverUploadStep();
      });
  }
}
