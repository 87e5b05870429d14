/*
 * Translates the stored devices into the shape of the home-operations backend and takes changes to
 * them and to their rooms. deviceView is the common form: the device lists, the room views and the
 * check for devices that need care all build on it. Simple settings are written straight onto the
 * stored device or room, while moving and removing go to the shared device functions.
 */
import { roomsInOrder, type Device, type Home, type Room } from '../homes/model.ts';
import type { Api, Call } from '../http/api.ts';
import { found } from '../http/refusal.ts';
import { listOf } from '../http/shape.ts';
import { moveToNewRoom, moveToRoom, removeDevice } from './devices.ts';
import { roomOf } from './lumo-rooms.ts';
import { devicesOf } from './zones.ts';

/**
 * Only types with these prefixes are told with a temperature offset and a measured temperature;
 * for others both fields are absent, not null.
 */
const MEASURES = /^(XU|YE|DX)/;
/**
 * The types offered as zone controllers. XU is in both patterns, so such a device measures and can
 * control.
 */
const CAN_CONTROL = /^(XU|ZP|JT|FZ)/;

/** A device as the home-operations backend tells it. */
const deviceView = (device: Device) => ({
  serialNumber: device.serialNo,
  type: device.deviceType,
  firmwareVersion: device.currentFwVersion,
  connection: { state: device.connectionState.value ? 'CONNECTED' : 'DISCONNECTED' },
  batteryState: device['batteryState'],
  mountingState: (device['mountingState'] as { value: string } | undefined)?.value ?? 'CALIBRATED',
  mountingStateWithError: device['mountingStateWithError'],
  childLockEnabled: device['childLockEnabled'],
  orientation: device['orientation'],
  ...(MEASURES.test(device.deviceType) && { temperatureOffset: device.temperatureOffset, temperatureAsMeasured: 20.4 }),
  isIdentifiable: (device['characteristics'] as { capabilities: string[] }).capabilities.includes('IDENTIFY'),
});

/**
 * The controllers are told twice: as the full list, and as a single value that is the first of the
 * list, or null when it is empty.
 */
const roomView = (home: Home, room: Room) => ({
  roomId: room.id,
  roomName: room.name,
  deviceManualControlTermination: room.defaultTermination,
  zoneControllerAssignable: true,
  zoneController: room.zoneControllers[0] ?? null,
  zoneControllers: room.zoneControllers,
  devices: devicesOf(home, room).map(deviceView),
});

/**
 * Made for flatMap: an empty array adds nothing to the result, and a plain object adds one entry.
 */
function needsCare(device: Device) {
  // Reading from the view brings in its default: a device without a mounting state counts as
  // CALIBRATED and so needs no mounting.
  const { batteryState, mountingState } = deviceView(device);
  const needsMounting = ['UNMOUNTED', 'CALIBRATION_FAILED'].includes(mountingState);
  const isOffline = !device.connectionState.value;
  // One reason is enough to be listed. A connected, calibrated device with a LOW battery appears
  // with needsMounting and isOffline both false.
  if (!needsMounting && !isOffline && batteryState !== 'LOW' && batteryState !== 'DEPLETED') return [];
  return { serialNumber: device.serialNo, type: device.deviceType, batteryState, needsMounting, isOffline };
}

/** The rooms-and-devices settings of a Lumo home. */
export function lumoDevices(api: Api): void {
  const deviceOf = ({ home, params }: Call<unknown>) => found(home.devices[params['serial']], 'device');
  const path = '/roomsAndDevices';

  api.get('/actionableDevices', ({ home }) => Object.values(home.devices).flatMap(needsCare));
  api.get('/devices/:serial', (call) => deviceView(deviceOf(call)));
  // Changes nothing on the device; the lookup is there for its check that the serial number
  // exists, and void drops the result.
  api.post('/devices/:serial/identify', 'any', (call) => void deviceOf(call));

  api.get(path, ({ home }) => ({
    rooms: roomsInOrder(home).map((room) => roomView(home, room)),
    otherDevices: Object.values(home.devices)
      .filter(({ roomId }) => roomId === null)
      .map(deviceView),
  }));
  api.patch(
    `${path}/rooms/:roomId`,
    {
      'roomName?': 'string',
      'deviceManualControlTermination?': { type: 'string' },
      'zoneController?': 'any',
      'zoneControllers?': listOf('string'),
    },
    (call) => {
      // Omitted fields leave the room as it is. For zoneController, null differs from omitted: it
      // clears the list. The list form is applied last and wins, so 'A' together with ['B', 'C']
      // ends as ['B', 'C'].
      const { roomName, deviceManualControlTermination, zoneController, zoneControllers } = call.body;
      const room = roomOf(call);
      if (roomName !== undefined) room.name = roomName;
      if (deviceManualControlTermination) room.defaultTermination = deviceManualControlTermination;
      if (zoneController !== undefined) room.zoneControllers = zoneController ? [String(zoneController)] : [];
      if (zoneControllers) room.zoneControllers = zoneControllers;
    },
  );
  // Only the keys present in the body are copied, under the same names that deviceView reads, so
  // the next view shows them.
  api.patch(
    `${path}/devices/:serial`,
    { 'childLockEnabled?': 'boolean', 'temperatureOffset?': 'number', 'orientation?': 'string' },
    (call) => void Object.assign(deviceOf(call), call.body),
  );

  // Query values are text, so the flag holds for exactly 'true'; a missing or different value
  // keeps the empty room.
  const deletesEmptyRoom = ({ query }: Call<unknown>) => query['deleteRoomIfLastDevice'] === 'true';
  api.post(`${path}/devices/:serial/moveToExistingRoom`, { roomId: 'integer' }, (call) => {
    // The target is looked up before anything moves, so an unknown room leaves the device where it
    // was.
    const target = found(call.home.rooms[call.body.roomId], 'room');
    moveToRoom(call.home, deviceOf(call), target.id, deletesEmptyRoom(call));
  });
  api.post(`${path}/devices/:serial/moveToNewRoom`, { roomName: 'string' }, (call) => {
    const room = moveToNewRoom(call.home, deviceOf(call), call.body.roomName, call.now, deletesEmptyRoom(call));
    return { roomId: room.id };
  });
  api.delete('/installation/devices/:serial', (call) => removeDevice(call.home, deviceOf(call)));

  api.get(`${path}/zoneControllerCapableDevices`, ({ home }) => ({
    zoneControllerCapableDevices: Object.values(home.devices)
      .filter(({ deviceType }) => CAN_CONTROL.test(deviceType))
      .map(deviceView),
  }));
  // isAssigned depends on the room in the path, not on where the device is. isFixed needs both an
  // XU type and that same room: seen from room 3, an XU device in room 4 may be assigned but is
  // not fixed.
  api.get(`${path}/rooms/:roomId/zoneControllers`, (call) => ({
    zoneControllers: Object.values(call.home.devices)
      .filter(({ deviceType }) => CAN_CONTROL.test(deviceType))
      .map(({ serialNo, deviceType, roomId }) => ({
        serialNumber: serialNo,
        type: deviceType,
        isAssigned: roomOf(call).zoneControllers.includes(serialNo),
        isFixed: deviceType.startsWith('XU') && roomId === roomOf(call).id,
      })),
  }));
}
