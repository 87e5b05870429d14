import { Routes } from '@angular/router';
import { ManualNvRegistrationComponent, ScanInternetBridgeComponent } from './bridge/bridge-code-steps';
import {
  ActivateInternetBridgeComponent,
  InternetBridgeNeededComponent,
  InternetBridgeNotConnectedComponent,
  PairInternetBridgeComponent,
} from './bridge/bridge-steps';
import { InternetBridgeFoundComponent } from './bridge/internet-bridge-found.component';
import {
  ActivateSmartThermostatComponent,
  DeviceReadyToInstallComponent,
  OpenSmartRadiatorThermostatComponent,
  PairSmartRadiatorThermostatComponent,
  PairSmartThermostatComponent,
  PowerSmartRadiatorThermostatComponent,
} from './pairing-steps';

/** From a classic device in the home to one that is connected, with a detour where the bridge is missing or offline. */
export const pairingSteps: Routes = [
  { path: 'internet-bridge-needed', component: InternetBridgeNeededComponent },
  { path: 'scan-internet-bridge', component: ScanInternetBridgeComponent },
  { path: 'manual-nv-registration', component: ManualNvRegistrationComponent },
  { path: 'internet-bridge-found', component: InternetBridgeFoundComponent },
  { path: 'internet-bridge-not-connected', component: InternetBridgeNotConnectedComponent },
  { path: 'activate-internet-bridge', component: ActivateInternetBridgeComponent },
  { path: 'pair-internet-bridge', component: PairInternetBridgeComponent },
  { path: 'activate-smart-thermostat', component: ActivateSmartThermostatComponent },
  { path: 'pair-smart-thermostat', component: PairSmartThermostatComponent },
  { path: 'open-smart-radiator-thermostat', component: OpenSmartRadiatorThermostatComponent },
  { path: 'power-smart-radiator-thermostat', component: PowerSmartRadiatorThermostatComponent },
  { path: 'pair-smart-radiator-thermostat', component: PairSmartRadiatorThermostatComponent },
  { path: 'device-ready-to-install', component: DeviceReadyToInstallComponent },
];
