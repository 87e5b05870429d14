import { deepCopy, isNumber } from '../../base/values';
import { Room } from '../../core/rooms/room';
import { RoomChange } from '../../core/rooms/room-changes.service';
import { OverlayTermination, TerminationType, ZoneSetting } from '../../core/zones/zone';
import { TemperatureInputValue } from './temperature-input.service';

/** A timer can run out under the finger, or while the room is being loaded. */
export const isOver = (remainingTimeInSeconds: number | undefined, resolvedTimestamp: Date): boolean =>
  (remainingTimeInSeconds ?? Infinity) * 1000 <= Date.now() - resolvedTimestamp.getTime();

/** The end of the running manual control goes on; a running timer keeps the time it has left. */
export function terminationOf(room: Room, otherwise: OverlayTermination): OverlayTermination {
  const running = room.overlay?.termination;
  if (!running || isOver(running.remainingTimeInSeconds, room.roomResolvedTimestamp)) return deepCopy(otherwise);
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

/** Whether the room would do something else with the new setting. */
export function isSettingChange(before: ZoneSetting, after: ZoneSetting): boolean {
  if (before.power === 'OFF' || after.power === 'OFF') return before.power !== after.power;
  return !!before.isBoost || (!!after.temperature && before.temperature?.value !== after.temperature.value);
}

/** When manual control that begins now will end, as the backends report it. */
export function endFromNow(
  type: TerminationType | undefined,
  durationInSeconds = 0,
  nextBlock?: string | null,
): { remainingTimeInSeconds?: number; projectedExpiry?: string } {
  const seconds = type === 'TIMER' ? durationInSeconds : (Date.parse(nextBlock ?? '') - Date.now()) / 1000;
  if (type === 'MANUAL' || !isNumber(seconds)) return {};
  const projectedExpiry = new Date(Date.now() + seconds * 1000).toISOString();
  return { remainingTimeInSeconds: Math.round(seconds), projectedExpiry };
}

/**
 * The room as it will be once it has carried out the change, as far as anybody can tell. What its schedule will set, only
 * the backend knows.
 */
export function roomAfter<R extends Room>(room: R, change: RoomChange): R {
  if ('openWindow' in change) {
    if (!change.openWindow) return room;
    const { type } = room.setting;
    return { ...room, setting: { type, power: 'OFF' }, openWindow: {} };
  }
  if (!change.overlay) return { ...room, overlay: undefined };
  const { setting, termination } = change.overlay;
  const end = endFromNow(termination.typeSkillBasedApp, termination.durationInSeconds, room.nextTimeBlock?.start);
  const overlay = { setting, termination: { ...termination, ...end } };
  return { ...room, setting, overlay, roomResolvedTimestamp: new Date() };
}
