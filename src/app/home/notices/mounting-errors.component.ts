import { Component, inject } from '@angular/core';
import { HomeDevicesService } from '../home-screen/home-devices.service';
import { MountingErrorCodeWidgetComponent } from './mounting-error-code-widget.component';

/** One notice for each device that reports a mounting error. */
@Component({
  selector: 'app-mounting-errors',
  imports: [MountingErrorCodeWidgetComponent],
  template: `
    @for (error of devices.mountingErrorCodeDevices(); track error.serialNo) {
      <app-mounting-error-code-widget [serialNoToErrorCode]="error" (close)="devices.closeMountingError(error)" />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kvd-gap-tiles);
    }
  `,
})
export class MountingErrorsComponent {
  protected readonly devices = inject(HomeDevicesService);
}
