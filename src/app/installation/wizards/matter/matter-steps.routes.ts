import { Routes } from '@angular/router';
import { WITHOUT_DEVICE } from '../../registration';
import { BluetoothDeviceScanComponent } from './bluetooth/bluetooth-device-scan.component';
import { BluetoothScanPermissionsComponent } from './bluetooth/bluetooth-scan-permissions.component';
import { BzNymLumoFactoryResetComponent, QnlLumoFactoryResetComponent } from './bluetooth/factory-reset-steps';
import {
  BzNymLumoBluetoothDeviceNotFoundComponent,
  QnlLumoBluetoothDeviceNotFoundComponent,
} from './bluetooth/not-found-steps';
import { ConfigureThreadBorderRouterComponent } from './commissioning/configure-thread-border-router.component';
import { MatterCommissioningComponent } from './commissioning/matter-commissioning.component';
import { BridgeLumoNeededComponent, BridgeLumoNeededV2Component } from './guide/bridge-lumo-needed';
import * as power from './guide/power-steps';
import * as ready from './guide/ready-steps';

/** The thermostats and the sensor of the Lumo line, and the Thread network that they join. */
export const matterSteps: Routes = [
  { path: 'bridge-lumo-needed', component: BridgeLumoNeededComponent },
  { path: 'bridge-lumo-needed-v2', component: BridgeLumoNeededV2Component },

  { path: 'qnl-lumo-remove-battery', component: power.QnlLumoRemoveBatteryComponent },
  { path: 'qnl-lumo-remove-battery-strip', component: power.QnlLumoRemoveBatteryStripComponent },
  { path: 'qnl-lumo-power-device', component: power.QnlLumoPowerDeviceComponent },
  { path: 'qnl-lumo-select-language', component: power.QnlLumoSelectLanguageComponent },
  { path: 'qnl-lumo-ready-to-connect', component: ready.QnlLumoReadyToConnectComponent },
  { path: 'qnl-lumo-confirm-distance', component: ready.QnlLumoConfirmDistanceComponent },
  { path: 'bz-lumo-power-device', component: power.BzLumoPowerDeviceComponent },
  { path: 'bz-lumo-connect', component: ready.BzLumoConnectComponent },
  { path: 'bz-lumo-confirm-distance', component: ready.BzLumoConfirmDistanceComponent },
  { path: 'nym-lumo-power-device', component: power.NymLumoPowerDeviceComponent },
  { path: 'nym-lumo-connect', component: ready.NymLumoConnectComponent },
  { path: 'nym-lumo-confirm-distance', component: ready.NymLumoConfirmDistanceComponent },

  { path: 'bluetooth-device-scan', component: BluetoothDeviceScanComponent },
  { path: 'bluetooth-scan-permissions', component: BluetoothScanPermissionsComponent },
  { path: 'qnl-lumo-bluetooth-device-not-found', component: QnlLumoBluetoothDeviceNotFoundComponent },
  { path: 'qnl-lumo-factory-reset', component: QnlLumoFactoryResetComponent },
  ...['bz', 'nym'].flatMap((prefix) => [
    { path: `${prefix}-lumo-bluetooth-device-not-found`, component: BzNymLumoBluetoothDeviceNotFoundComponent },
    { path: `${prefix}-lumo-factory-reset`, component: BzNymLumoFactoryResetComponent, data: WITHOUT_DEVICE },
  ]),

  ...['qnl', 'bz', 'nym'].flatMap((prefix) =>
    ['', '-v2'].map((form) => ({
      path: `${prefix}-lumo-matter-commissioning${form}`,
      component: MatterCommissioningComponent,
    })),
  ),
  { path: 'configure-thread-border-router', component: ConfigureThreadBorderRouterComponent },
];
