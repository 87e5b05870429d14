export { FrimFrame } from './air-conditioning/frame/frim-step.component';
export { FrimWifiSetupComponent } from './air-conditioning/wifi/frim-wifi-setup.component';
