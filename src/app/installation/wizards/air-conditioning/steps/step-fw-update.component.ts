import { Component, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FrimInstallation } from '../../../../core/devices/frim-installation';
import { FrimInstallationService } from '../../../../core/devices/frim-installation.service';
import { FrimInstallationFlowService } from '../flow/frim-installation-flow.service';
import { STEP_PARTS } from '../frame/step-parts';
import { StepPoll, openFor } from '../frame/waiting';

@Component({
  selector: 'app-step-fw-update',
  imports: [STEP_PARTS],
  template: `
    <app-frim-step i18n-heading heading="Updating firmware" image="frim-fw-update.png">
      <p i18n>Do not restart the router or unplug the device while updating. The update can take up to 10 minutes.</p>
      <app-step-notice [type]="isUpdated() ? 'success' : 'info'" [busy]="!isUpdated()">
        @if (isUpdated()) {
          <ng-container i18n>Device updated successfully.</ng-container>
        } @else {
          <ng-container i18n>Updating…</ng-container>
        }
      </app-step-notice>
      <app-unreachable-notice [poll]="poll" />
      @if (isUpdated() && !isSubmitting()) {
        <button kivoButton type="button" i18n (click)="flow.confirmFwUpdateStep()">Continue</button>
      }
      @if (takesLong()) {
        <a kivoButton="tertiary" appExternalLink helpCenterArticle="frimFirmwareUpdate" i18n>Troubleshooting</a>
      }
    </app-frim-step>
  `,
})
export class StepFwUpdateComponent {
  readonly installation = input.required<FrimInstallation>();

  protected readonly flow = inject(FrimInstallationFlowService);
  protected readonly isSubmitting = toSignal(this.flow.isSubmitting$);
  protected readonly poll = new StepPoll();
  protected readonly takesLong = openFor(300_000);
  /** The step confirms itself, so its button shows only after that has failed. */
  protected readonly isUpdated = signal(false);

  constructor() {
    const api = inject(FrimInstallationService);
    this.poll
      .run(
        () => api.getFirmwareStatus(this.installation().id),
        3000,
        ({ requireUpdate }) => !requireUpdate,
      )
      .subscribe(({ requireUpdate }) => {
        if (requireUpdate) return;
        this.isUpdated.set(true);
        this.flow.confirmFwUpdateStep();
      });
  }
}
