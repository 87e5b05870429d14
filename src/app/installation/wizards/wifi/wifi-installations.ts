import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { WifiDevice, bridgeDevice, optimiserDevice, receiverDevice } from './wifi-device';
import { WifiWizardComponent } from './wifi-wizard.component';

const fromQuery = (name: string): string => inject(ActivatedRoute).snapshot.queryParamMap.get(name) ?? '';

@Component({
  selector: 'app-bridge-lumo-installation',
  imports: [WifiWizardComponent],
  template: `<app-wifi-wizard />`,
  providers: [{ provide: WifiDevice, useFactory: () => bridgeDevice(fromQuery('serialNumber')) }],
})
export class BridgeLumoInstallationComponent {}

@Component({
  selector: 'app-vlm-installation',
  imports: [WifiWizardComponent],
  template: `<app-wifi-wizard />`,
  providers: [{ provide: WifiDevice, useFactory: () => optimiserDevice(fromQuery('serialNumber')) }],
})
export class VlmInstallationComponent {}

@Component({
  selector: 'app-uj-lumo-installation',
  imports: [WifiWizardComponent],
  template: `<app-wifi-wizard />`,
  providers: [
    { provide: WifiDevice, useFactory: () => receiverDevice(fromQuery('serialNumber'), fromQuery('deviceType')) },
  ],
})
export class UjLumoInstallationComponent {}
