import { languageFromPath } from '../../../base/languages';
import { productName } from '../../../ui-kit/temperature/product-name';
import { BRIDGE_RULES, OPTIMISER_RULES, WizardRules, receiverRules } from './wifi-wizard';

/** The first word of each name is the step that shows the picture. */
interface WizardPictures {
  power: string;
  method: string;
  methodWps: string;
  methodPassword: string;
  connect: string;
  joinWaiting: string;
  joinDone: string;
  joinFailed: string;
  search: string;
  wpsRouter: string;
  wpsDevice: string;
  connectingWaiting: string;
  connectingDone: string;
  connectingFailed: string;
  complete: string;
}

/** The device that a wizard sets up. The steps are the same for all, and take their differences from here. */
export abstract class WifiDevice {
  abstract readonly kind: 'bridge' | 'optimiser' | 'receiver';
  abstract readonly serialNumber: string;
  abstract readonly deviceType: string;
  abstract readonly product: string;
  /** The name of the Wi-Fi network that the device opens for the phone. */
  abstract readonly temporaryNetwork: string;
  abstract readonly rules: WizardRules;
  abstract readonly pictures: WizardPictures;
}

export const PICTURES = 'assets/images/installation';

const named = (serialNumber: string, deviceType: string) => ({
  serialNumber,
  deviceType,
  product: productName(deviceType),
  temporaryNetwork: `kivo${serialNumber.slice(-4)}`,
});

const wpsPictures = (folder: string) => ({
  methodWps: `${PICTURES}/${folder}/wps-set-up.svg`,
  methodPassword: `${PICTURES}/${folder}/password-set-up.svg`,
  wpsRouter: `${PICTURES}/${folder}/router-wps-button.svg`,
});

export function bridgeDevice(serialNumber: string): WifiDevice {
  const picture = (name: string) => `${PICTURES}/bridge-lumo/bridge-lumo-${name}`;
  const pictures = {
    ...wpsPictures('bridge-lumo'),
    power: picture('connect-to-power.png'),
    method: picture('discoverable.gif'),
    connect: picture('discoverable.gif'),
    joinWaiting: picture('discoverable.gif'),
    joinDone: picture('connected-to-phone.gif'),
    joinFailed: picture('connection-failed.gif'),
    search: picture('connected-to-phone.gif'),
    wpsDevice: `${PICTURES}/bridge-lumo/bridge-wps-button.png`,
    connectingWaiting: picture('connecting.gif'),
    connectingDone: picture('connected.png'),
    connectingFailed: picture('connection-failed.gif'),
    complete: picture('connected.png'),
  };
  return { ...named(serialNumber, 'NV72'), kind: 'bridge', rules: BRIDGE_RULES, pictures };
}

/** The optimiser's own display speaks two languages. */
const getVlmLocaleSuffix = (): string => (languageFromPath() === 'de' ? 'de' : 'en');

export function optimiserDevice(serialNumber: string): WifiDevice {
  const display = (name: string) => `${PICTURES}/vlm/vlm-${name}-${getVlmLocaleSuffix()}.png`;
  const pictures = {
    ...wpsPictures('vlm'),
    power: `${PICTURES}/vlm/vlm-connect-to-power.png`,
    method: display('home'),
    connect: display('connect-to-device-menu'),
    joinWaiting: display('connect-to-device-wifi'),
    joinDone: display('connect-to-device-wifi'),
    joinFailed: display('connect-to-device-wifi'),
    search: `${PICTURES}/vlm/vlm-on.png`,
    wpsDevice: display('wps-menu'),
    connectingWaiting: display('connecting-to-wifi'),
    connectingDone: display('wifi-connected'),
    connectingFailed: display('wifi-failed'),
    complete: display('waiting-for-update'),
  };
  return { ...named(serialNumber, 'ZP74'), kind: 'optimiser', rules: OPTIMISER_RULES, pictures };
}

/** Where the address names no model, the serial number tells it. */
export function receiverDevice(serialNumber: string, model: string): WifiDevice {
  const [deviceType, name] = (model || serialNumber).startsWith('JT') ? ['JT74', 'jt-lumo'] : ['FZ74', 'fz-lumo'];
  const own = (picture: string) => `${PICTURES}/${name}/${name}-${picture}`;
  const closeUp = (picture: string) => `${PICTURES}/uj-lumo/uj-lumo-${picture}`;
  const pictures = {
    ...wpsPictures('fz-lumo'),
    power: own('power-device.png'),
    method: own('discoverable.gif'),
    connect: closeUp('discoverable-highlighted.gif'),
    joinWaiting: closeUp('discoverable-highlighted.gif'),
    joinDone: closeUp('soft-ap-connected.gif'),
    joinFailed: own('discoverable.gif'),
    search: closeUp('soft-ap-connected.gif'),
    wpsDevice: own('press-wps.gif'),
    connectingWaiting: own('connecting.gif'),
    connectingDone: own('connected.png'),
    connectingFailed: own('discoverable.gif'),
    complete:
      deviceType === 'JT74' ? 'assets/images/installation-flow/complete-installation.svg' : own('connected.png'),
  };
  return { ...named(serialNumber, deviceType), kind: 'receiver', rules: receiverRules(deviceType), pictures };
}
