import { UiTemperature } from '../base/temperature/temperature';
import { Room } from '../core/rooms/room';

/** What the sensors of the room measure, in tenths. */
export function insideTemperature(room: Pick<Room, 'sensorDataPoints'> | undefined): UiTemperature | undefined {
  const measured = room?.sensorDataPoints?.insideTemperature;
  return measured && { ...measured, precision: 0.1 };
}
