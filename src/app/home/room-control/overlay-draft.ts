import { deepCopy } from '../../base/values';
import { Room } from '../../core/rooms/room';
import { Overlay, OverlayTermination, ZoneSetting } from '../../core/zones/zone';
import { TemperatureInputValue } from './temperature-input.service';

/** The end of the running manual control goes on; a running timer keeps the time it has left. */
export function terminationOf(room: Room, otherwise: OverlayTermination): OverlayTermination {
  const running = room.overlay?.termination;
  if (!running) return deepCopy(otherwise);
  const { typeSkillBasedApp, remainingTimeInSeconds } = running;
  return typeSkillBasedApp === 'TIMER'
    ? { typeSkillBasedApp, durationInSeconds: remainingTimeInSeconds }
    : { typeSkillBasedApp };
}

/** The setting as the slider stands: its lowest position switches off. */
export const withSliderValue = (
  setting: ZoneSetting,
  value: TemperatureInputValue,
  offValue: number | undefined,
): ZoneSetting =>
  value.value === offValue
    ? { ...setting, power: 'OFF', temperature: undefined }
    : { ...setting, power: 'ON', temperature: value };

/** Some hot water can only be switched on and off. */
export const hasTemperature = ({ temperatureScale, type }: Room): boolean => !!temperatureScale || type === 'HEATING';

/** Rooms that can only be switched on and off take no temperature. */
export function settingOf(setting: ZoneSetting, takesTemperature = true): ZoneSetting {
  const copy = deepCopy(setting);
  if (!takesTemperature) delete copy.temperature;
  return copy;
}

export const overlayOf = (setting: ZoneSetting, termination: OverlayTermination): Overlay => ({
  setting: deepCopy(setting),
  termination,
});
