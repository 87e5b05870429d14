import { RoomAndDeviceSetting } from '../../../core/devices/rooms-and-devices';

export interface PlacedRoom {
  room: RoomAndDeviceSetting;
  /** The rows of all rooms before it, in both columns. */
  rowsBefore: number;
}

const rowsOf = ({ devices }: RoomAndDeviceSetting): number => devices.length + 1;

export const countRows = (rooms: readonly RoomAndDeviceSetting[]): number =>
  rooms.reduce((sum, room) => sum + rowsOf(room), 0);

/** Splits the rooms, in their order, into two columns of about the same height. One room alone makes one column. */
export function roomColumns(rooms: readonly RoomAndDeviceSetting[]): PlacedRoom[][] {
  const half = countRows(rooms) / 2;
  const columns: PlacedRoom[][] = [[], []];
  let rowsBefore = 0;
  for (const room of rooms) {
    columns[rowsBefore + rowsOf(room) / 2 <= half ? 0 : 1].push({ room, rowsBefore });
    rowsBefore += rowsOf(room);
  }
  return columns.filter((column) => column.length);
}
