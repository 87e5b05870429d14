/*
 * Serves the rooms of a classic home as zones: their details, their order, their state at the
 * moment of the request and their manual control. Routes find the room with zoneOf, or by an id in
 * the body or query, and change it through control, resume or openWindow. zoneState reads the
 * result back and derives the answer from schedule, presence, overlay and climate, so it needs the
 * time of the request. zoneOf, zoneView and openWindow are exported for use elsewhere.
 */
import { HOUR, iso, localMoment } from '../homes/local-time.ts';
import { control, resume, secondsLeft, terminationView } from '../homes/manual-control.ts';
import { roomsInOrder, type Device, type Home, type ManualControl, type Room } from '../homes/model.ts';
import { currentSetting } from '../homes/settle.ts';
import { settingFromApi, settingToApi, toApi } from '../homes/temperature.ts';
import { earlyStart, nextChange, overridesAway } from '../homes/timetable.ts';
import type { Api, Call } from '../http/api.ts';
import { found, Refusal } from '../http/refusal.ts';
import { listOf, oneOf } from '../http/shape.ts';

/**
 * A device that also serves other rooms is listed in each of them, so the lists of two zones can
 * overlap.
 */
export const devicesOf = (home: Home, room: Room): Device[] =>
  Object.values(home.devices).filter(({ roomId, alsoInRooms }) => roomId === room.id || alsoInRooms?.includes(room.id));

export const zoneOf = ({ home, params }: Call<unknown>): Room => found(home.rooms[params['zoneId']], 'zone');

export const zoneView = (home: Home, room: Room) => ({
  id: room.id,
  name: room.name,
  type: room.type,
  dateCreated: room.dateCreated,
  devices: devicesOf(home, room),
  flarixMode: room.flarixMode,
  openWindowDetection: room.openWindowDetection,
  showScheduleSetup: room.showScheduleSetup,
});

const SETTING = { power: oneOf('ON', 'OFF') } as const;
const TYPE = oneOf('MANUAL', 'TIMER', 'NEXT_TIME_BLOCK', 'KIVO_MODE');
/**
 * Both types are optional in the shape, so it is setOverlay that insists on one of them.
 */
const TERMINATION = { 'type?': TYPE, 'typeSkillBasedApp?': TYPE, 'durationInSeconds?': 'number' } as const;
const OVERLAY = { setting: SETTING, termination: TERMINATION } as const;

interface Overlay {
  setting: { power: 'ON' | 'OFF' };
  termination: { type?: ManualControl['type']; typeSkillBasedApp?: ManualControl['type']; durationInSeconds?: number };
}

function setOverlay(home: Home, room: Room, { setting, termination }: Overlay, now: number): void {
  // typeSkillBasedApp wins when both are given: TIMER there and MANUAL in type makes a timer.
  // Without either, the refusal comes before the room is changed.
  const type = termination.typeSkillBasedApp ?? termination.type;
  if (!type) throw new Refusal(422, 'termination.type', 'The termination has no type.');
  control(home, room, settingFromApi(setting), { type, durationInSeconds: termination.durationInSeconds }, now);
}

/** A zone's state as the main backend tells it: every temperature in both units. */
function zoneState(home: Home, room: Room, now: number) {
  const zone = home.details.dateTimeZone;
  const timestamp = iso(now);
  const next = nextChange(room, now, zone);
  const isAway = home.presence.presence === 'AWAY';
  // Nothing is warmed up early while everybody is away. The start of the block found here is the
  // end of the preparation.
  const preparation = !isAway && earlyStart(room, now, zone);
  const { manualControl, openWindow, climate, type } = room;
  // An open window has three states: none gives null and false, one that is not active yet only
  // sets openWindowDetected, and an active one fills openWindow alone. Without an end, the time
  // left is counted from its start. Humidity is rounded to one decimal, 47.26 to 47.3, and a room
  // without climate has no sensor data.
  return {
    kivoMode: home.presence.presence,
    geolocationOverride: isAway && overridesAway(room.schedule, localMoment(now, zone)),
    geolocationOverrideDisableTime: null,
    preparation: preparation ? { end: iso(preparation.start) } : null,
    setting: settingToApi(type, currentSetting(home, room, localMoment(now, zone))),
    overlay: manualControl && {
      setting: settingToApi(type, manualControl.setting),
      termination: terminationView(manualControl, now),
    },
    openWindow: openWindow?.active
      ? {
          detectedTime: openWindow.since,
          expiry: openWindow.until,
          remainingTimeInSeconds: secondsLeft(openWindow.until ?? openWindow.since, now),
        }
      : null,
    openWindowDetected: !!openWindow && !openWindow.active,
    nextScheduleChange: next ? { start: iso(next.start), setting: settingToApi(type, next.setting) } : null,
    nextTimeBlock: next ? { start: iso(next.start) } : null,
    link: { state: room.connected ? 'ONLINE' : 'OFFLINE' },
    activityDataPoints:
      type === 'HEATING' ? { heatingPower: { type: 'PERCENTAGE', percentage: climate?.heatingPower, timestamp } } : {},
    sensorDataPoints: climate && {
      insideTemperature: { ...toApi(climate.temperature), timestamp },
      humidity: { percentage: Math.round(climate.humidity * 10) / 10, timestamp },
    },
  };
}

/** The rooms of a classic home and their manual control. */
export function zones(api: Api): void {
  api.get('/zones', ({ home }) => roomsInOrder(home).map((room) => zoneView(home, room)));
  api.get('/zoneStates', ({ home, now }) => ({
    zoneStates: Object.fromEntries(roomsInOrder(home).map((room) => [room.id, zoneState(home, room, now)])),
  }));
  api.put('/zoneOrder', listOf({ id: 'integer' }), ({ home, body }) => {
    // The list is complete before it is assigned, so an unknown id leaves the old order in place.
    home.roomOrder = body.map(({ id }) => found(home.rooms[id], 'zone').id);
  });

  api.get('/zones/:zoneId/details', (call) => zoneView(call.home, zoneOf(call)));
  api.get('/zones/:zoneId/capabilities', (call) => zoneOf(call).capabilities);
  api.get('/zones/:zoneId/state', (call) => zoneState(call.home, zoneOf(call), call.now));

  api.put('/zones/:zoneId/overlay', OVERLAY, (call) => {
    const room = zoneOf(call);
    setOverlay(call.home, room, call.body, call.now);
    // Read back through zoneState, so the answer shows the termination as it now runs and not as
    // it was sent.
    return zoneState(call.home, room, call.now).overlay;
  });
  api.delete('/zones/:zoneId/overlay', (call) => resume(zoneOf(call)));

  api.post('/overlay', { overlays: listOf({ overlay: OVERLAY, room: 'integer' }) }, ({ home, body, now }) => {
    // Finds all the rooms before the first overlay is set, so one unknown id changes none of them.
    const changes = body.overlays.map(({ overlay, room }) => ({ overlay, room: found(home.rooms[room], 'zone') }));
    for (const { overlay, room } of changes) setOverlay(home, room, overlay, now);
  });
  api.delete('/overlay', ({ home, query }) => {
    // The rooms come as one text with commas, such as "1,3", and are resumed one after the other.
    for (const id of (query['rooms'] ?? '').split(',')) resume(found(home.rooms[id], 'zone'));
  });

  api.post('/zones/:zoneId/state/openWindow/activate', 'any', (call) => openWindow(zoneOf(call), call.now));
  api.delete('/zones/:zoneId/state/openWindow', (call) => {
    // Clears a window that is merely detected as well as one that is active.
    zoneOf(call).openWindow = null;
  });
}

/** Heating pauses until the window counts as closed again. */
export function openWindow(room: Room, now: number): void {
  // HOUR is in milliseconds, so a quarter of its thousandth is 900 seconds, or 15 minutes. The
  // default applies only where the room has no timeout of its own.
  const { timeoutInSeconds = HOUR / 4000 } = room.openWindowDetection;
  room.openWindow = { active: true, since: iso(now), until: iso(now + timeoutInSeconds * 1000) };
}
