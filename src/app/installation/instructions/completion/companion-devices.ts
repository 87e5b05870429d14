import {
  isBoilerExtension,
  isLumoDevice,
  isRadiatorThermostat,
  isTemperatureSensor,
  isWallThermostat,
} from '../../../core/devices/device-models';
import { Instruction } from '../../../core/instructions/instruction';

const SWITCH_ONLY = ['LQ72', 'HN72', 'KD71', 'KD72'];

/**
 * A sensor only measures and a receiver only switches, so each needs a companion in its home. Gives the test that the
 * companion's model code passes, or nothing for a device that works by itself.
 */
export function companionOf({ instructionType, device }: Instruction): ((type: string) => boolean) | undefined {
  if (isLumoDevice(device.deviceType) || instructionType === 'BRIDGING') return undefined;
  if (instructionType === 'TEMP_SENSOR') return (type) => isRadiatorThermostat(type) || isBoilerExtension(type);
  if (SWITCH_ONLY.includes(device.deviceType)) return (type) => isTemperatureSensor(type) || isWallThermostat(type);
  return undefined;
}
