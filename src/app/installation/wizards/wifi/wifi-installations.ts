import { Component, Directive, inject, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { MayRefuseToBeLeft } from '../../../host/navigation/can-deactivate.guard';
import { WifiDevice, bridgeDevice, optimiserDevice, receiverDevice } from './wifi-device';
import { WifiWizardComponent } from './wifi-wizard.component';

const fromQuery = (name: string): string => inject(ActivatedRoute).snapshot.queryParamMap.get(name) ?? '';

@Directive()
abstract class WifiInstallation implements MayRefuseToBeLeft {
  private readonly wizard = viewChild.required(WifiWizardComponent);

  canDeactivate(): boolean {
    return this.wizard().canDeactivate();
  }
}

@Component({
  selector: 'app-bridge-lumo-installation',
  imports: [WifiWizardComponent],
  template: `<app-wifi-wizard />`,
  providers: [{ provide: WifiDevice, useFactory: () => bridgeDevice(fromQuery('serialNumber')) }],
})
export class BridgeLumoInstallationComponent extends WifiInstallation {}

@Component({
  selector: 'app-vlm-installation',
  imports: [WifiWizardComponent],
  template: `<app-wifi-wizard />`,
  providers: [{ provide: WifiDevice, useFactory: () => optimiserDevice(fromQuery('serialNumber')) }],
})
export class VlmInstallationComponent extends WifiInstallation {}

@Component({
  selector: 'app-uj-lumo-installation',
  imports: [WifiWizardComponent],
  template: `<app-wifi-wizard />`,
  providers: [
    { provide: WifiDevice, useFactory: () => receiverDevice(fromQuery('serialNumber'), fromQuery('deviceType')) },
  ],
})
export class UjLumoInstallationComponent extends WifiInstallation {}
