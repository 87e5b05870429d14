/*
 * Closes the flow with one of three pages, chosen by device, and ends in the same `completed`
 * event for each. The Bridge and JT74 pages also ask for a rating, with different effects: on the
 * Bridge page it is recorded and the page stays, while on the JT74 page it also ends the step
 * after a short pause. The order of the template's tests matters, as the last page takes every
 * device that the first two leave over.
 */
import { Component, DestroyRef, inject, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { timer } from 'rxjs';
import { RatingBlockComponent } from '../../../../ui-kit/feedback/rating-block.component';
import { InstallationDatadogRumService } from '../../../instructions';
import { STEP_PARTS, WizardStep } from './wizard-step';

/**
 * Keeps the rating block in view for a moment after the tap, before the step is left.
 */
const SHOW_THANKS_MS = 800;

/** The end of the installation for a Bridge and a JT74. The other devices still have to be wired. */
@Component({
  selector: 'app-installation-complete, app-vlm-add-device-complete, app-uj-lumo-add-device-complete',
  imports: [STEP_PARTS, RatingBlockComponent],
  template: `
    @if (isBridge) {
      <app-wizard-page class="fades-in" i18n-heading heading="Congratulations!">
        <app-wizard-picture [src]="pictures.complete" />
        <p i18n>You've successfully installed your Bridge. You can now add your other kivo&#x2060;° devices.</p>
        <app-rating-block (rated)="tracker.submitCustomerFeedback($event)" />
        <button kivoButton type="button" (click)="addDevices()" i18n>Add devices</button>
      </app-wizard-page>
    } @else if (device.deviceType === 'JT74') {
      <app-wizard-page i18n-heading heading="Congratulations!">
        <app-wizard-picture [src]="pictures.complete" i18n-alt alt="Complete installation" />
        <p i18n>You have completed the installation instructions for this kivo&#x2060;° device.</p>
        <app-rating-block (rated)="rateAndEnd($event)" />
        <button kivoButton type="button" (click)="completed.emit()" i18n>Close</button>
      </app-wizard-page>
    } @else {
      <app-wizard-page i18n-heading heading="Your {{ product }} is ready to be installed">
        <app-wizard-picture [src]="pictures.complete" />
        <p i18n>Continue to view your step-by-step installation instructions.</p>
        @if (device.kind === 'optimiser') {
          <app-step-notice i18n>Please wait for the device to finish updating before continuing.</app-step-notice>
        }
        <button kivoButton type="button" (click)="completed.emit()" i18n>View installation instructions</button>
      </app-wizard-page>
    }
  `,
  styles: `
    .fades-in {
      animation: fade-in 300ms;
    }
    @keyframes fade-in {
      from {
        opacity: 0;
      }
    }
  `,
})
export class InstallationCompleteComponent extends WizardStep {
  readonly completed = output();

  /**
   * Receives the JT74 rating. The Bridge rating goes to the inherited `tracker` instead.
   */
  private readonly installationTracker = inject(InstallationDatadogRumService);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * Tracks first, because `emit` calls its listeners at once and they may already replace this
   * step.
   */
  protected addDevices(): void {
    this.tracker.trackClickAddDevices();
    this.completed.emit();
  }

  /**
   * The rating is sent right away, so it isn't lost if the user leaves within the 800 ms. If Close
   * removes the step in that time, the timer is cancelled and `completed` isn't emitted a second
   * time.
   */
  protected rateAndEnd(rating: number): void {
    this.installationTracker.submitCustomerFeedback(rating);
    timer(SHOW_THANKS_MS)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.completed.emit());
  }
}
