import { isAirConditioningControl, isNonRoomDevice } from '../../../core/devices/device-models';
import { RoomAndDeviceSetting } from '../../../core/devices/rooms-and-devices';
import { isRoomName } from '../../rooms-and-devices/room-name';

/** An air-conditioning control is its room: it has learnt the commands of the one unit there. */
export const canMove = (type: string): boolean => !isAirConditioningControl(type) && !isNonRoomDevice(type);

/** Whether a device of this model can be in the room. Staying where it is, is always possible. */
export const isAssignable = (type: string, room: RoomAndDeviceSetting, current?: RoomAndDeviceSetting): boolean =>
  room.roomId === current?.roomId || (canMove(type) && room.type === 'HEATING');

export type Move = { roomId: number } | { roomName: string };

/** What confirming the page would do, if anything. Another room holds over a new name for the present one. */
export function plannedChange(
  current: RoomAndDeviceSetting | undefined,
  selectedRoomId: number | undefined,
  typedName: string,
): { move: Move } | { rename: string } | undefined {
  if (selectedRoomId !== undefined && selectedRoomId !== current?.roomId) return { move: { roomId: selectedRoomId } };
  const name = typedName.trim();
  return current && isRoomName(name) && name !== current.roomName ? { rename: name } : undefined;
}
