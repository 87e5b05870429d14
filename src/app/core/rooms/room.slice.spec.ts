/*
 * Runs room actions through `after` and checks what `selectRooms` then yields: how states merge
 * into loaded rooms, and how a saved order is applied.
 */
import { after } from '../../../testing/core-store';
import { Room, RoomState } from './room';
import { RoomActions } from './room.actions';
import { selectRooms } from './room.slice';

const room = (id: number, fields: Partial<Room> = {}): Room => ({
  id,
  name: `Room ${id}`,
  type: 'HEATING',
  showScheduleSetup: true,
  supportsOpenWindowDetection: true,
  setting: { type: 'HEATING', power: 'ON' },
  link: { state: 'ONLINE' },
  roomResolvedTimestamp: new Date(0),
  ...fields,
});
const roomState = (id: number): RoomState => ({
  id,
  setting: { type: 'HEATING', power: 'OFF' },
  link: { state: 'OFFLINE' },
  roomResolvedTimestamp: new Date(1),
});

describe('rooms', () => {
  const rooms = [room(1, { holidayMode: { projectedExpiry: 'soon' } }), room(2), room(3)];
  const loaded = RoomActions.allDataLoaded({ rooms });

  it('takes over room states, keeps what only the room list knows, and forgets what is over', async () => {
    // Room 9 was never loaded, so its state has to vanish; room 2 gets no state and must stay the
    // very same object.
    const roomStates = [roomState(1), roomState(9)];
    const [first, second] = await after([loaded, RoomActions.allStateDataLoaded({ roomStates })], selectRooms);
    const { name, type, temperatureScale, showScheduleSetup, supportsOpenWindowDetection } = rooms[0];
    // `temperatureScale` is undefined here, which `toEqual` treats like a missing field.
    const kept = { name, type, temperatureScale, showScheduleSetup, supportsOpenWindowDetection };
    expect(first).toEqual({ ...kept, ...roomStates[0] });
    expect(first).not.toHaveProperty('holidayMode');
    expect(second).toBe(rooms[1]);
  });

  // From 1, 2, 3 the order 3, 9, 1 leaves 3, 1: 9 is unknown, and 2 is not listed.
  it.each([
    ['the new order', RoomActions.orderUpdated({ success: true, roomIds: [{ id: 3 }, { id: 9 }, { id: 1 }] }), [3, 1]],
    ['the old order after a failure', RoomActions.orderUpdated({ success: false }), [1, 2, 3]],
  ])('keeps %s', async (_, action, ids) => {
    expect((await after([loaded, action], selectRooms)).map(({ id }) => id)).toEqual(ids);
  });
});
