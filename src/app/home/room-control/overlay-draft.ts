import { deepCopy } from '../../base/values';
import { Room } from '../../core/rooms/room';
import { Overlay, OverlayTermination, ZoneSetting } from '../../core/zones/zone';

/** The end of the running manual control goes on; a running timer keeps the time it has left. */
export function terminationOf(room: Room, otherwise: OverlayTermination): OverlayTermination {
  const running = room.overlay?.termination;
  if (!running) return deepCopy(otherwise);
  const { typeSkillBasedApp, remainingTimeInSeconds } = running;
  return typeSkillBasedApp === 'TIMER'
    ? { typeSkillBasedApp, durationInSeconds: remainingTimeInSeconds }
    : { typeSkillBasedApp };
}

/** Rooms that can only be switched on and off take no temperature. */
export function settingOf(setting: ZoneSetting, hasTemperature = true): ZoneSetting {
  const copy = deepCopy(setting);
  if (!hasTemperature) delete copy.temperature;
  return copy;
}

export const overlayOf = (setting: ZoneSetting, termination: OverlayTermination): Overlay => ({
  setting: deepCopy(setting),
  termination,
});
