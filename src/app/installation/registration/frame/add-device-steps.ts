import { AppLogger } from '../../../base/diagnostics/app-logger';
import { isBoilerExtension, isRadiatorThermostat } from '../../../core/devices/device-models';

const STEPS = [
  'device-scan',
  'native-device-scan',
  'bluetooth-device-scan',
  'bluetooth-scan-permissions',
  'manual-registration',
  'manual-nv-registration',
  'device-found',
  'internet-bridge-found',
  'device-ready-to-install',
  'data-sharing-consent',
  'services-consent',
  'internet-bridge-not-connected',
  'internet-bridge-needed',
  'scan-internet-bridge',
  'activate-internet-bridge',
  'pair-internet-bridge',
  'activate-smart-thermostat',
  'pair-smart-thermostat',
  'open-smart-radiator-thermostat',
  'power-smart-radiator-thermostat',
  'pair-smart-radiator-thermostat',
  'connect-device',
  'bridge-lumo-installation',
  'bridge-lumo-needed',
  'bridge-lumo-needed-v2',
  'qnl-lumo-remove-battery',
  'qnl-lumo-remove-battery-strip',
  'qnl-lumo-power-device',
  'qnl-lumo-select-language',
  'qnl-lumo-ready-to-connect',
  'qnl-lumo-confirm-distance',
  'qnl-lumo-bluetooth-device-not-found',
  'qnl-lumo-factory-reset',
  'qnl-lumo-matter-commissioning',
  'qnl-lumo-matter-commissioning-v2',
  'bz-lumo-power-device',
  'bz-lumo-connect',
  'bz-lumo-confirm-distance',
  'bz-lumo-bluetooth-device-not-found',
  'bz-lumo-factory-reset',
  'bz-lumo-matter-commissioning',
  'bz-lumo-matter-commissioning-v2',
  'vlm-installation',
  'nym-lumo-power-device',
  'nym-lumo-connect',
  'nym-lumo-confirm-distance',
  'nym-lumo-bluetooth-device-not-found',
  'nym-lumo-factory-reset',
  'nym-lumo-matter-commissioning',
  'nym-lumo-matter-commissioning-v2',
  'configure-thread-border-router',
  'uj-lumo-shortcut-option',
  'uj-lumo-installation',
  'connect-device-lumo',
  'import-home-setup',
  'local-network-settings-prompt',
] as const;

/** The last segment of a step's address. */
export type AddDeviceStepName = (typeof STEPS)[number];

/** A name that comes from the address must pass this test before it becomes a path. */
export const isAddDeviceStep = (name: unknown): name is AddDeviceStepName => STEPS.includes(name as AddDeviceStepName);

const LUMO_START_STEPS = new Map<string, AddDeviceStepName>([
  ['NV72', 'bridge-lumo-installation'],
  ['DX74', 'qnl-lumo-remove-battery'],
  ['XU74', 'bz-lumo-power-device'],
  ['XU75', 'bz-lumo-power-device'],
  ['YE74', 'nym-lumo-power-device'],
  ['ZP74', 'vlm-installation'],
  ['FZ74', 'uj-lumo-installation'],
  ['JT74', 'uj-lumo-installation'],
]);

export function lumoInstallationStartStep(deviceType: string): AddDeviceStepName | undefined {
  const step = LUMO_START_STEPS.get(deviceType);
  if (!step) AppLogger.log('Installation Utils', `Unsupported Line Lumo device: ${deviceType}`)();
  return step;
}

/** The first step of a classic device in a home whose bridge works. Wired devices are paired while they are installed. */
export function pairingStartStep(deviceType: string): AddDeviceStepName {
  if (isBoilerExtension(deviceType)) return 'device-ready-to-install';
  return isRadiatorThermostat(deviceType) ? 'open-smart-radiator-thermostat' : 'activate-smart-thermostat';
}
