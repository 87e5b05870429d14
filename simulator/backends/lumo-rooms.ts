/*
 * Tells the rooms of a home as they are at the moment of the request and takes the commands that
 * override their schedules. Views are computed from the stored room and the clock, and nothing of
 * them is kept. Commands change the stored room in place, mostly through the shared manual-control
 * functions, so the next view reflects them. The quick actions apply the same changes to every
 * room, or to the rooms that share a controller.
 */
import { HOUR, iso, localMoment } from '../homes/local-time.ts';
import { control, resume, terminationView } from '../homes/manual-control.ts';
import { roomsInOrder, type Home, type Room, type Setting } from '../homes/model.ts';
import { currentSetting } from '../homes/settle.ts';
import { nextChange } from '../homes/timetable.ts';
import type { Api, Call } from '../http/api.ts';
import { found } from '../http/refusal.ts';
import { listOf, oneOf, orNull } from '../http/shape.ts';
import { openWindow } from './zones.ts';

const BOOST_TIME = HOUR / 2;

export const roomOf = ({ home, params }: Call<unknown>): Room => found(home.rooms[params['roomId']], 'room');

/**
 * The second argument is the number of steps in one unit: round(20.46, 10) gives 20.5, and
 * round(20.456, 100) gives 20.46.
 */
const round = (value: number, steps: number) => Math.round(value * steps) / steps;

/**
 * The stored plain number is wrapped in an object with a value. A null temperature stays null
 * instead of becoming { value: 0 }.
 */
export const lumoSetting = ({ power, temperature }: Setting) => ({
  power,
  temperature: temperature === null ? null : { value: round(temperature, 10) },
});

/** A room as the home-operations backend tells it: plain °C. */
function roomView(home: Home, room: Room, now: number) {
  const zone = home.details.dateTimeZone;
  const next = nextChange(room, now, zone);
  const { climate, openWindow: window, manualControl } = room;
  // Optional sections are spread in only when their state is there, so clients find the field
  // absent and not null. A room without climate data has no sensor values and reports a heating
  // power of 0. The expiry of an open window is a moment in whole seconds since 1970, taken from
  // its start when no end is set.
  return {
    id: room.id,
    name: room.name,
    connection: { state: room.connected ? 'CONNECTED' : 'DISCONNECTED' },
    setting: lumoSetting(currentSetting(home, room, localMoment(now, zone))),
    sensorDataPoints: climate && {
      insideTemperature: { value: round(climate.temperature, 100) },
      humidity: { percentage: Math.round(climate.humidity) },
    },
    heatingPower: { percentage: climate?.heatingPower ?? 0 },
    ...(next && {
      nextScheduleChange: { start: iso(next.start), setting: lumoSetting(next.setting) },
      nextTimeBlock: { start: iso(next.start) },
    }),
    ...(home.holidayMode['active'] === true && {
      holidayMode: { projectedExpiry: home.holidayMode['endDate'] ?? null },
    }),
    ...(manualControl && { manualControlTermination: terminationView(manualControl, now) }),
    ...(window && {
      openWindow: {
        activated: window.active,
        expiryInSeconds: Math.round(Date.parse(window.until ?? window.since) / 1000),
      },
    }),
    ...(home.presence.presence === 'AWAY' && { awayMode: { preheating: false } }),
    ...(room.boostUntil && { boostMode: { type: 'TIMER', projectedExpiry: room.boostUntil } }),
    ...(room.equiraUntil && { equiraControl: { projectedExpiry: room.equiraUntil } }),
  };
}

function boost(rooms: Room[], now: number): void {
  for (const room of rooms) {
    // Manual control is dropped so that it does not stand beside the boost. The end is counted
    // from now, so boosting again at 12:10 moves an end of 12:30 to 12:40 and does not add up.
    room.manualControl = null;
    room.boostUntil = iso(now + BOOST_TIME);
  }
}

/** Rooms that the same device switches the heating on for. */
const heatingZones = (home: Home) =>
  Object.entries(Object.groupBy(roomsInOrder(home), ({ zoneControllers }) => zoneControllers[0] ?? ''))
    .filter(([serial]) => serial !== '')
    .map(([controllerSerialNumber, rooms = []], index) => ({ id: index + 1, controllerSerialNumber, rooms }));

/** The rooms of a Lumo home, their manual control, and what acts on all of them at once. */
export function lumoRooms(api: Api): void {
  api.get('', ({ home }) => ({
    isHeatPumpInstalled: home.details['isHeatPumpInstalled'],
    roomCount: home.roomOrder.length,
    supportsFlowTemperatureOptimization: home.details['supportsFlowTemperatureOptimization'],
  }));

  api.get('/rooms', ({ home, now }) => roomsInOrder(home).map((room) => roomView(home, room, now)));
  api.get('/rooms/:roomId', (call) => roomView(call.home, roomOf(call), call.now));
  api.get('/rooms/:roomId/metadata', (call) => {
    const { name, dateCreated, type } = roomOf(call);
    return { roomName: name, roomCreationTimeStamp: dateCreated, roomType: type };
  });
  // All ids are looked up before the order is assigned, so one unknown room leaves the old order
  // untouched.
  api.put('/rooms/order', listOf({ id: 'integer' }), ({ home, body }) => {
    home.roomOrder = body.map(({ id }) => found(home.rooms[id], 'room').id);
  });

  api.post(
    '/rooms/:roomId/manualControl',
    {
      setting: { power: oneOf('ON', 'OFF'), 'temperature?': orNull({ value: 'number' }) },
      termination: { type: oneOf('MANUAL', 'TIMER', 'NEXT_TIME_BLOCK', 'KIVO_MODE'), 'durationInSeconds?': 'number' },
    },
    (call) => {
      const { setting, termination } = call.body;
      // A temperature that is missing and one that is null both end as null, the form in which
      // settings are stored.
      const temperature = setting.temperature?.value ?? null;
      control(call.home, roomOf(call), { power: setting.power, temperature }, termination, call.now);
    },
  );
  api.post('/rooms/:roomId/resumeSchedule', 'any', (call) => resume(roomOf(call)));
  api.post('/rooms/:roomId/openWindow', 'any', (call) => openWindow(roomOf(call), call.now));
  api.delete('/rooms/:roomId/openWindow', (call) => {
    roomOf(call).openWindow = null;
  });

  api.post('/quickActions/boost', 'any', ({ home, now }) => boost(roomsInOrder(home), now));
  // Uses the same function as the manual control of a single room, with OFF, no temperature and
  // the termination MANUAL.
  api.post('/quickActions/allOff', 'any', ({ home, now }) => {
    for (const room of roomsInOrder(home))
      control(home, room, { power: 'OFF', temperature: null }, { type: 'MANUAL' }, now);
  });
  api.post('/quickActions/resumeSchedule', 'any', ({ home }) => roomsInOrder(home).forEach(resume));
  // Zones are not stored but grouped from the first controller of each room, and rooms without one
  // are left out before numbering. If rooms 1 and 2 have controller A, room 3 none and room 4 B,
  // zone 1 holds rooms 1 and 2, and zone 2 holds room 4.
  api.get('/quickActions/boost/boostableZones', ({ home }) => ({
    zones: heatingZones(home).map(({ id, rooms, controllerSerialNumber }) => ({
      id,
      roomNames: rooms.map(({ name }) => name),
      controllerSerialNumber,
    })),
  }));
  api.post('/quickActions/boost/boostZone/:id', 'any', ({ home, params, now }) => {
    // The zones are grouped anew here, so an id from the list above fits only while the
    // controllers and the room order stay the same. The id in the path is text, hence the
    // comparison as strings.
    const zone = heatingZones(home).find(({ id }) => String(id) === params['id']);
    boost(found(zone, 'zone').rooms, now);
  });
}
