import { productName } from '../../ui-kit/temperature/product-name';
import { DeviceType } from './device';

const LUMO_MODELS = ['XU74', 'XU75', 'YE74', 'DX74', 'NV72', 'ZP74', 'JT74', 'FZ74'];
const MATTER_MODELS = ['XU74', 'XU75', 'YE74', 'DX74'];
const THREAD_BORDER_ROUTERS = ['NV72', 'ZP74', 'JT74', 'FZ74'];
const BLACK_EDITIONS: string[] = [DeviceType.Xu72G, DeviceType.Ye72G];

/** The first two letters of a model code or serial number. */
export const deviceFamily = (code: string): string => code.slice(0, 2);

const isOfFamily =
  (...families: string[]) =>
  (code: string): boolean =>
    families.includes(deviceFamily(code));

export const isWallThermostat = isOfFamily('XU');
export const isTemperatureSensor = isOfFamily('YE');
export const isRadiatorThermostat = isOfFamily('DX');
export const isAirConditioningControl = isOfFamily('UJ');
export const isHeatPumpOptimiserDevice = isOfFamily('ZP');
export const isLumoReceiverDevice = isOfFamily('JT', 'FZ');
export const isBoilerExtension = isOfFamily('KD', 'LQ', 'HN');
export const isInternetBridge = isOfFamily('NV');
/** Links the devices of a classic home to the internet and serves the boiler, too. */
export const isGateway = isOfFamily('MF');
/** Serves the heating system rather than a room. */
export const isNonRoomDevice = isOfFamily('KD', 'LQ', 'HN', 'NV', 'MF', 'ZP', 'JT', 'FZ');

export const isLumoDevice = (type: string): boolean => LUMO_MODELS.includes(type);
export const isMatterDevice = (type: string): boolean => MATTER_MODELS.includes(type);
export const isThreadBorderRouterDevice = (type: string): boolean => THREAD_BORDER_ROUTERS.includes(type);
export const isBlackEdition = (type: string): boolean => BLACK_EDITIONS.includes(type);
export const isEcoEdition = (type: string): boolean => type === DeviceType.Dx72H;
/** What links a home's devices to the internet. */
export const isBridgeDevice = isOfFamily('NV', 'MF');

/** A gateway is wired to the boiler of its classic home, and stays with it. */
export const isRemovableDevice = (family: string, isLineLumo: boolean): boolean => isLineLumo || !isGateway(family);

/** The product name of a model code. The two bridges have names of their own. */
export function deviceDisplayName(type: string): string {
  if (type === DeviceType.Nv71) return 'Nexlo';
  return type === DeviceType.Nv72 ? 'Bridge Lumo' : productName(type);
}
