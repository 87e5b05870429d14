import { Component, OnDestroy, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable } from 'rxjs';
import { onPageHide } from '../../../../base/page-hide';
import { FrimInstallationFlowService } from '../flow/frim-installation-flow.service';
import { STEP_PARTS } from '../frame/step-parts';
import { injectStepRequest } from '../frame/step-request';

/** Where the control belongs, and a test of whether its signals reach the air conditioner from there. */
@Component({
  selector: 'app-step-position-device',
  imports: [STEP_PARTS],
  template: `
    @if (!isTesting()) {
      <app-frim-step i18n-heading heading="Position your Frimo" image="position-device.svg">
        <p i18n>Place the Frimo within 5 m of your AC, with nothing between the two.</p>
        <app-step-notice i18n
          >It measures the room temperature, so keep it out of the sun and away from the AC’s airflow.</app-step-notice
        >
        <button kivoButton type="button" [disabled]="isLoading()" i18n (click)="onProceedButtonClick()">Next</button>
      </app-frim-step>
    } @else {
      <app-frim-step i18n-heading heading="Test the position" image="ac-recording-testing.png">
        <p i18n>Your AC beeps or blinks when a signal reaches it. If it does not, move the Frimo until it does.</p>
        @if (sendingSignals()) {
          <app-step-notice busy i18n>Sending signals to your AC…</app-step-notice>
        }
        <ng-container buttons>
          @if (sendingSignals()) {
            <button kivoButton type="button" [disabled]="isLoading()" i18n (click)="onProceedButtonClick()">
              My AC responds
            </button>
          } @else {
            <button kivoButton type="button" [disabled]="isLoading()" i18n (click)="startSendingSignals()">
              Send test signals
            </button>
          }
          <button kivoButton="secondary" type="button" [disabled]="isLoading()" i18n (click)="onProceedButtonClick()">
            Finish setup
          </button>
        </ng-container>
      </app-frim-step>
    }
  `,
})
export class StepPositionDeviceComponent implements OnDestroy {
  readonly isLoading = input.required<boolean>();

  private readonly flow = inject(FrimInstallationFlowService);
  private readonly send = injectStepRequest();
  /** The request that ends the signals. It is made ready with their start, while the flow still knows the device. */
  private stop$?: Observable<unknown>;
  private readonly unwatchPage = onPageHide(() => this.stopOnLeaving());

  protected readonly isTesting = signal(false);
  protected readonly sendingSignals = signal(false);

  constructor() {
    this.flow.ended$.pipe(takeUntilDestroyed()).subscribe(() => this.stopOnLeaving());
  }

  ngOnDestroy(): void {
    this.unwatchPage();
    this.stopOnLeaving();
  }

  protected startSendingSignals(): void {
    // A start that fails for want of an answer may still have reached the control.
    this.stop$ = this.flow.stopSendingSignalsToAc();
    this.send(this.flow.startSendingSignalsToAc(), () => {
      // When the page was hidden meanwhile, the request that ends the signals has been sent and has to be made anew.
      this.stop$ ??= this.flow.stopSendingSignalsToAc();
      this.sendingSignals.set(true);
    });
  }

  protected onProceedButtonClick(): void {
    if (!this.isTesting()) return this.isTesting.set(true);
    if (!this.stop$) return this.flow.confirmDevicePosition();
    this.send(this.stop$, () => {
      this.stop$ = undefined;
      this.sendingSignals.set(false);
      this.flow.confirmDevicePosition();
    });
  }

  private stopOnLeaving(): void {
    const { stop$ } = this;
    if (!stop$) return;
    const stop = () => stop$.subscribe({ error: () => undefined });
    // Closing the flow unloads the page, which cuts off a running request, but not one that starts at that moment.
    stop().add(onPageHide(stop));
    this.stop$ = undefined;
    this.sendingSignals.set(false);
  }
}
