import { Component, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Device } from '../../../../core/devices/device';
import { HomeService } from '../../../../core/home/home.service';
import { STEP_PARTS } from '../frame/step-parts';
import { StepPoll, openFor } from '../frame/waiting';

/** Waits until the backend hears from the control. */
@Component({
  selector: 'app-frim-wifi-setup-server',
  imports: [STEP_PARTS],
  template: `
    <app-frim-step i18n-heading heading="Connecting to Server" image="frim-wifi.png">
      @if (isConnected()) {
        <p i18n>Your Frimo is now connected to the server.</p>
      } @else {
        <p i18n>
          Your Frimo tries to join your Wi-&#x2060;Fi and to connect to the server. This can take up to 2 minutes.
        </p>
      }
      <app-step-notice [type]="isConnected() ? 'success' : 'info'" [busy]="!isConnected()">
        @if (isConnected()) {
          <ng-container i18n>Successfully connected</ng-container>
        } @else {
          <ng-container i18n>Connecting</ng-container>
        }
      </app-step-notice>
      <app-unreachable-notice [poll]="poll" />
      <button kivoButton type="button" [disabled]="!isConnected() || isLoading()" i18n (click)="completed.emit()">
        Done
      </button>
      @if (takesLong() && !isConnected()) {
        <button kivoButton="secondary" type="button" i18n (click)="startOver.emit()">Set up Wi-&#x2060;Fi again</button>
      }
    </app-frim-step>
  `,
})
export class FrimWifiSetupServerComponent {
  readonly device = input.required<Device>();
  readonly isLoading = input.required<boolean>();
  readonly completed = output();
  readonly startOver = output();

  private readonly homeService = inject(HomeService);

  protected readonly poll = new StepPoll();
  protected readonly takesLong = openFor(120_000);
  private readonly latest = toSignal(
    this.poll.run(() => this.homeService.loadDevice(this.device().serialNo, false), 3000),
  );
  protected readonly isConnected = computed(() => {
    const before = this.device().connectionState;
    const now = (this.latest() ?? this.device()).connectionState;
    // The backend may take a while to notice that the control has left its old network.
    const isOldConnection = !before?.value && !!now?.timestamp && now.timestamp === before?.timestamp;
    return !!now?.value && (!isOldConnection || this.takesLong());
  });
}
