/*
 * Puts the two consent pages for a partner's device into the flow of adding a device. Both steps
 * take the partner from the query of their address, hand the name to the page they wrap and open
 * the following step when the page emits continued. Opening with replace puts the next step in the
 * place of the current one.
 */
import { Component } from '@angular/core';
import { DataSharingConsentComponent } from '../../../background/consent/data-sharing-consent/data-sharing-consent.component';
import { ServicesConsentComponent } from '../../../background/consent/services-consent/services-consent.component';
import { AddDeviceStep } from '../frame/add-device-step';

// A device that came through a partner is added only once the user has answered the partner's questions. Going back
// does not ask them again.

const FILLS_PANEL = ':host > * { display: block; height: 100%; }';

@Component({
  selector: 'app-add-device-data-sharing-consent',
  imports: [DataSharingConsentComponent],
  template: `<app-data-sharing-consent
    [partnerName]="partner"
    (continued)="navigation.open(next, { replace: true })"
    (closed)="close()"
  />`,
  styles: FILLS_PANEL,
})
export class AddDeviceDataSharingConsentComponent extends AddDeviceStep {
  protected readonly partner = this.query.get('partner') ?? '';
  /**
   * Query values are text, so the flag is compared with 'true'. With
   * remoteMonitoringConsentRequired=true the services consent comes next; without the flag the
   * user goes straight to device-found.
   */
  protected readonly next =
    this.query.get('remoteMonitoringConsentRequired') === 'true' ? 'services-consent' : 'device-found';
}

@Component({
  selector: 'app-add-device-services-consent',
  imports: [ServicesConsentComponent],
  template: `<app-services-consent
    [partnerName]="partner"
    (continued)="navigation.open('device-found', { replace: true })"
    (closed)="close()"
  />`,
  styles: FILLS_PANEL,
})
export class AddDeviceServicesConsentComponent extends AddDeviceStep {
  protected readonly partner = this.query.get('partner') ?? '';
}
