/*
 * Adds devices to homes, moves them between rooms, removes them and serves the routes for this. A
 * home keeps its devices by serial number, and each device points to its room through roomId.
 * Moves go through moveToRoom, which also deletes a room left empty, and requireForce can refuse a
 * call that would cost a room its last device. Routes of a home look in that home alone, while the
 * routes for single devices search all homes and then check that the home is one of the user's.
 */
import { deviceTypeOf, isLumoModel, makeDevice } from '../homes/device-types.ts';
import { isLumo, type Device, type Home, type Room } from '../homes/model.ts';
import { settle } from '../homes/settle.ts';
import { toApi } from '../homes/temperature.ts';
import { room as makeRoom, schedule } from '../fixtures/rooms.ts';
import type { Api, Call } from '../http/api.ts';
import { found, Refusal } from '../http/refusal.ts';
import { listOf, oneOf } from '../http/shape.ts';
import type { World } from '../worlds/world.ts';
import { devicesOf, zoneOf, zoneView } from './zones.ts';

/** This code on a label is always wrong; every other one is right. */
const WRONG_CODE = '0000';
const TEMPERATURE = { 'celsius?': 'number', 'fahrenheit?': 'number' } as const;

/**
 * Gives undefined when no home has the device. Object.hasOwn keeps inherited names such as
 * 'toString' from passing as serial numbers.
 */
export const homeOfDevice = (world: World, serialNo: string): Home | undefined =>
  Object.values(world.data.homes).find(({ devices }) => Object.hasOwn(devices, serialNo));

/** A device that exists, whether in a home or still in its box. */
export function knownDeviceType(serialNo: string, code: string | number): string | undefined {
  return String(code) === WRONG_CODE ? undefined : deviceTypeOf(serialNo);
}

/**
 * Puts a device into a home; one for rooms starts in a room of its own on the Lumo line. What must be paired, or set
 * up by a phone, is offline until then.
 */
export function addDevice(home: Home, serialNo: string, now: number): Device {
  const device = makeDevice(now, serialNo, null);
  home.devices[serialNo] = device;
  // Sensors come with the firmware that has the shorter factory reset, wall thermostats with the one before.
  if (device.deviceType === 'YE74') device.currentFwVersion = '251.1';
  // The prefix of the type decides how setup goes on. An XU device in a classic home waits for
  // pairing and has no room yet; on the Lumo line it gets a new room at once. Other Lumo devices
  // need the thread setup instead, and types starting with UJ begin offline in either kind of
  // home.
  const isForRooms = /^(DX|XU|YE)/.test(device.deviceType);
  const isPaired = !isLumo(home) && (isForRooms || device.deviceType === 'NV71');
  if (isPaired || isLumo(home) || device.deviceType.startsWith('UJ')) device.connectionState.value = false;
  if (isPaired) device.waitsForPairing = true;
  // moveToNewRoom returns the stored room itself, so the flag set here stays on the home.
  if (isLumo(home) && isForRooms) moveToNewRoom(home, device, 'New room', now).connected = false;
  if (isLumo(home) && !isForRooms) device.needsThreadSetup = true;
  return device;
}

/**
 * Creates a room with a default schedule and moves the device into it. By default the device's old
 * room is deleted if this empties it.
 */
export function moveToNewRoom(home: Home, device: Device, name: string, now: number, deleteEmptyRoom = true): Room {
  // One more than the highest id in use: rooms 1, 2 and 5 give 6, and a home without rooms gives
  // 1. The 0 matters there, because Math.max of nothing is -Infinity.
  const id = Math.max(0, ...Object.keys(home.rooms).map(Number)) + 1;
  const day = schedule([
    ['00:00', 17],
    ['07:00', 20.5],
    ['22:00', 17],
  ]);
  if (isLumo(home)) day.active = 'SEVEN_DAY';
  home.rooms[id] = makeRoom(now, { id, name, schedule: day, showScheduleSetup: !isLumo(home) });
  home.roomOrder.push(id);
  // The new id was chosen while the old room still existed, so it cannot clash with the room that
  // may be deleted here.
  moveToRoom(home, device, id, deleteEmptyRoom);
  return home.rooms[id];
}

/** A room lives as long as it has a device, unless the caller wants to keep it. */
export function moveToRoom(home: Home, device: Device, roomId: number | null, deleteEmptyRoom: boolean): void {
  const { roomId: from } = device;
  // The device must leave before the check below, or devicesOf would still count it in its old
  // room and that room would never be found empty.
  device.roomId = roomId;
  // A device that enters a room takes both duties, whatever it did before; one without a room has
  // none.
  device.duties = roomId === null ? [] : ['ZONE_UI', 'ZONE_DRIVER'];
  // The old room stays if there was none, if the device is already where it should go, if the
  // caller keeps it, or if other devices remain in it.
  if (from === null || from === roomId || !deleteEmptyRoom || devicesOf(home, home.rooms[from]).length > 0) return;
  delete home.rooms[from];
  home.roomOrder = home.roomOrder.filter((id) => id !== from);
}

/** Takes a device out of its home; its room goes with its last device. */
export function removeDevice(home: Home, device: Device): void {
  moveToRoom(home, device, null, true);
  delete home.devices[device.serialNo];
  // Rooms can name the device as a controller by serial number, so the number is taken out of each
  // remaining room too.
  for (const room of Object.values(home.rooms))
    room.zoneControllers = room.zoneControllers.filter((serial) => serial !== device.serialNo);
}

/**
 * A device without a room is never the last of one, so removing it needs no force.
 */
const isLastOfItsRoom = (home: Home, { roomId }: Device) =>
  roomId !== null && devicesOf(home, home.rooms[roomId]).length === 1;

/**
 * Has to run before anything is changed, since it refuses by throwing. Only the exact text 'true'
 * in the query overrides it.
 */
const requireForce = ({ home, query }: Call<unknown>, device: Device) => {
  if (query['force'] !== 'true' && isLastOfItsRoom(home, device))
    throw new Refusal(412, 'lastDeviceOfZone', 'This is the last device of its room.');
};

/** Installations of air-conditioning controls that are not done yet, by serial number. */
const openInstallations = (home: Home) =>
  new Map(
    home.installations
      .filter(({ state }) => state !== 'COMPLETED')
      .map(({ id, devices }) => [(devices as Device[])[0]?.serialNo, id]),
  );

/**
 * Optional parts are spread in only where they apply, so a device without a room has no zone key
 * at all. Duties lose their prefix: ZONE_DRIVER is sent as DRIVER.
 */
const listEntry = (device: Device, installation: unknown) => ({
  type: device.deviceType,
  device,
  ...(installation !== undefined && { installation: { discriminator: installation } }),
  ...(device.replacement !== undefined && { replacementProcess: { discriminator: device.replacement } }),
  ...(device.roomId !== null && {
    zone: { discriminator: device.roomId, duties: device.duties.map((duty) => duty.replace(/^ZONE_/, '')) },
  }),
});

/**
 * Merges into the stored driver, so a change of type keeps the hysteresis and the other way round.
 * If no driver is stored yet, spreading undefined adds nothing.
 */
function changeDriver({ control }: Room, change: object): void {
  control['driver'] = { ...(control['driver'] as object), ...change };
}

/** The devices of a classic home, and how they share the work of a room. */
export function devices(api: Api): void {
  const deviceOf = ({ home, params }: Call<unknown>) => found(home.devices[params['serialNo']], 'device');

  api.get('/deviceList', ({ home }) => {
    const installations = openInstallations(home);
    return {
      entries: Object.values(home.devices).map((device) => listEntry(device, installations.get(device.serialNo))),
    };
  });
  api.get('/heatingCircuits', ({ home }) => home.heatingCircuits);

  api.post('/devices', { serialNo: 'string', authKey: 'string' }, ({ world, home, body, now }) => {
    const type = found(knownDeviceType(body.serialNo, body.authKey), 'device');
    // A serial number can be in one home at a time, because the single-device routes find the home
    // by that number alone. This check and the next both come before addDevice, so a refused call
    // leaves the home as it was.
    if (homeOfDevice(world, body.serialNo)) throw new Refusal(422, 'deviceAlreadyInHome');
    if (isLumoModel(type) !== isLumo(home)) throw new Refusal(422, 'wrongDeviceGeneration');
    return addDevice(home, body.serialNo, now);
  });
  api.delete('/devices/:serialNo', (call) => {
    const device = deviceOf(call);
    requireForce(call, device);
    removeDevice(call.home, device);
  });

  api.post('/zones/:zoneId/devices', { serialNo: 'string' }, (call) => {
    const { home, body } = call;
    const device = found(home.devices[body.serialNo], 'device');
    requireForce(call, device);
    moveToRoom(home, device, zoneOf(call).id, true);
    return zoneView(home, zoneOf(call));
  });
  api.post('/zones', { name: 'string', zoneType: 'string', devices: listOf({ serialNo: 'string' }) }, (call) => {
    const { home, body, now } = call;
    // All devices are looked up before the first one moves, so an unknown serial number ends the
    // call without a half-filled room.
    const [first, ...others] = body.devices.map(({ serialNo }) => found(home.devices[serialNo], 'device'));
    if (!first) throw new Refusal(422, 'noDevices', 'A room needs a device.');
    requireForce(call, first);
    // The first device brings the room into being and the others follow by its id. Rooms they
    // leave empty are deleted on the way.
    const room = moveToNewRoom(home, first, body.name, now);
    for (const device of others) moveToRoom(home, device, room.id, true);
    return zoneView(home, room);
  });

  const measuring = (call: Call<unknown>) => {
    const room = zoneOf(call);
    // Falls back to the first device of the room when none was chosen or the chosen one has left
    // the home. A room without devices ends in a refusal.
    return found(call.home.devices[room.measuringDevice ?? ''] ?? devicesOf(call.home, room)[0], 'measuring device');
  };
  api.get('/zones/:zoneId/measuringDevice', measuring);
  api.put('/zones/:zoneId/measuringDevice', { serialNo: 'string' }, (call) => {
    const wanted = call.body.serialNo;
    // Only devices of this room qualify, by long or short serial number. The long one is stored,
    // because home.devices is keyed by it.
    const device = devicesOf(call.home, zoneOf(call)).find(
      ({ serialNo, shortSerialNo }) => serialNo === wanted || shortSerialNo === wanted,
    );
    zoneOf(call).measuringDevice = found(device, 'device').serialNo;
    return device;
  });

  // room.control is spread last, so a heatingCircuit stored by the route below replaces the
  // default, which is the home's first circuit.
  api.get('/zones/:zoneId/control', (call) => {
    const room = zoneOf(call);
    const driver = devicesOf(call.home, room).find(({ duties }) => duties.includes('ZONE_DRIVER'));
    return {
      type: room.type,
      ...(room.type === 'HEATING' && { heatingCircuit: call.home.heatingCircuits[0]?.['number'] ?? null }),
      duties: { type: room.type, driver },
      ...room.control,
    };
  });
  api.put('/zones/:zoneId/control/heatingCircuit', { circuitNumber: 'any' }, (call) => {
    zoneOf(call).control['heatingCircuit'] = call.body.circuitNumber;
  });
  api.put('/zones/:zoneId/control/activeDriver', { type: oneOf('COMPLEX', 'CLOSED_LOOP_CONTROL') }, (call) => {
    changeDriver(zoneOf(call), call.body);
  });
  api.put(
    '/zones/:zoneId/control/clcAcDriverConfig',
    { hysteresis: TEMPERATURE, 'minOnOffTimeInSeconds?': 'any' },
    (call) => {
      const { hysteresis, minOnOffTimeInSeconds } = call.body;
      // Hysteresis is a difference between temperatures, so only the factor 1.8 applies and not
      // the offset of 32. 1.8 Fahrenheit become 1 Celsius, and 0.5 Celsius are sent back as 0.9
      // Fahrenheit. Celsius wins when both are given.
      const degrees = hysteresis.celsius ?? (hysteresis.fahrenheit ?? 0) / 1.8;
      const both = { celsius: degrees, fahrenheit: Math.round(degrees * 18) / 10 };
      changeDriver(zoneOf(call), { hysteresis: both, minOnOffTimeInSeconds });
    },
  );
}

/** What the main backend does with a single device, wherever it lives. */
export function singleDevices(api: Api): void {
  // A device in no home is not found, while one in a home of other users is forbidden. The home is
  // settled up to now before the device is handed out, so callers should fetch it through here
  // rather than from the world.
  const deviceOf = ({ world, user, params, now }: Call<unknown>): Device => {
    const home = found(homeOfDevice(world, params['serialNo']), 'device');
    settle(home, now);
    if (!user.homes.includes(home.details.id)) throw new Refusal(403, 'forbidden', 'This is not your device.');
    return home.devices[params['serialNo']];
  };
  const path = '/devices/:serialNo';

  api.get(path, deviceOf);
  api.post(`${path}/identify`, 'any', (call) => void deviceOf(call));
  // void discards the assigned value, so the handler returns nothing, unlike the childLock route,
  // which returns the changed device.
  api.post(`${path}/pairing`, 'any', (call) => void (deviceOf(call).inPairingMode = true));
  api.delete(`${path}/pairing`, (call) => void (deviceOf(call).inPairingMode = false));
  api.put(`${path}/childLock`, { childLockEnabled: 'boolean' }, (call) => Object.assign(deviceOf(call), call.body));
  api.put(`${path}/orientation`, { orientation: oneOf('HORIZONTAL', 'VERTICAL') }, (call) =>
    Object.assign(deviceOf(call), call.body),
  );

  // toApi converts a temperature, but an offset is a difference, so the 32 is taken off again: 1
  // Celsius becomes 33.8 and then 1.8 Fahrenheit.
  const offset = (device: Device) => {
    const { celsius, fahrenheit } = toApi(device.temperatureOffset);
    return { celsius, fahrenheit: Math.round((fahrenheit - 32) * 100) / 100 };
  };
  api.get(`${path}/temperatureOffset`, (call) => offset(deviceOf(call)));
  api.put(`${path}/temperatureOffset`, TEMPERATURE, (call) => {
    const { celsius, fahrenheit = 0 } = call.body;
    // Celsius wins if both are given. Otherwise 1 Fahrenheit is stored as 0.56 Celsius, rounded to
    // two decimals.
    deviceOf(call).temperatureOffset = celsius ?? Math.round((fahrenheit / 1.8) * 100) / 100;
    return offset(deviceOf(call));
  });
}
