/*
 * Serves the weekly schedules and the home-wide and per-room settings of a Lumo home. Reading
 * routes build their answers from the stored home, and writing routes change it in place, so there
 * is no second copy to keep in step. Temperatures in schedules are converted between the wrapped
 * form of the requests and the plain number that is stored. The per-room lists of settings cover
 * heating rooms only.
 */
import { roomsInOrder, type Block, type Home, type Room } from '../homes/model.ts';
import { replaceDay } from '../homes/timetable.ts';
import type { Api } from '../http/api.ts';
import { found } from '../http/refusal.ts';
import { listOf, oneOf, orNull } from '../http/shape.ts';
import { operationsOverview } from './automatic-features.ts';
import { airComfort } from './air-comfort.ts';
import { changeFlowTemperature, flowTemperatureOf } from './home.ts';
import { lumoSetting, roomOf } from './lumo-rooms.ts';
import { copySchedule, requireWholeDay } from './schedules.ts';

/**
 * Differs from a stored Block in two ways: the temperature sits in an object with a value, and the
 * day is missing because the request names it once for all blocks.
 */
const WIRE_BLOCK = {
  start: 'string',
  end: 'string',
  setting: { power: oneOf('ON', 'OFF'), 'temperature?': orNull({ value: 'number' }) },
} as const;

const heatingOnly = (rooms: Room[]) => rooms.filter(({ type }) => type === 'HEATING');

/** The record follows the home: rooms come, go and are renamed, and hot water is listed where there is some. */
function holidayModeOf(home: Home) {
  const { holidayMode } = home;
  // Stored room settings are matched by id, with the common setting as fallback. If settings exist
  // for rooms 1 and 2 and the home now has rooms 2 and 3, room 2 keeps its own, room 3 gets the
  // common one and room 1 is not told.
  const settings = holidayMode['roomSettings'] as {
    allRoomTemperatureSettings: unknown;
    roomTemperatures: { roomId: number; setting: unknown }[];
  };
  const roomTemperatures = heatingOnly(roomsInOrder(home)).map(({ id, name }) => ({
    roomId: id,
    roomName: name,
    setting:
      settings.roomTemperatures.find(({ roomId }) => roomId === id)?.setting ?? settings.allRoomTemperatureSettings,
  }));
  // The computed fields must come after the spreads, or the stored ones would replace them.
  // Nothing is written back to the home. Where there is hot water without a stored setting, it is
  // told as OFF.
  return {
    ...holidayMode,
    roomSettings: { ...settings, roomTemperatures },
    hotWaterSettings: home.hotWater && (holidayMode['hotWaterSettings'] ?? { power: 'OFF' }),
  };
}

/** Schedules and settings of a Lumo home. */
export function lumoSettings(api: Api): void {
  api.get('/airComfort', ({ home, now }) => airComfort(home, now));
  api.get('/aiOverview', ({ home }) => operationsOverview(home));

  api.get('/rooms/:roomId/schedule', (call) => {
    const room = roomOf(call);
    // Always tells the seven-day timetable, which is also the one that the route below writes to.
    return {
      room: { id: room.id, name: room.name },
      otherRooms: roomsInOrder(call.home)
        .filter(({ id }) => id !== room.id)
        .map(({ id, name }) => ({ id, name })),
      schedule: room.schedule.timetables.SEVEN_DAY.map(({ dayType, start, end, setting }) => ({
        dayType,
        start,
        end,
        setting: lumoSetting(setting),
      })),
    };
  });
  api.post('/rooms/:roomId/schedule', { dayType: 'string', daySchedule: listOf(WIRE_BLOCK) }, (call) => {
    const { dayType, daySchedule } = call.body;
    // The check comes before the replacement, so a day that it refuses leaves the schedule
    // unchanged.
    requireWholeDay(daySchedule);
    // Each block gets the day of the request, and its temperature is unwrapped: { value: 21 }
    // becomes 21, and a missing or null one becomes null.
    const blocks = daySchedule.map(({ start, end, setting }): Block => {
      const temperature = setting.temperature?.value ?? null;
      return { dayType, start, end, setting: { power: setting.power, temperature } };
    });
    replaceDay(roomOf(call).schedule, 'SEVEN_DAY', dayType, blocks);
  });
  api.post('/rooms/:roomId/schedule/copy', { targetRoomIds: listOf('integer') }, (call) => {
    // All targets are resolved before the first copy, so one unknown id means that no room is
    // changed.
    const targets = call.body.targetRoomIds.map((id) => found(call.home.rooms[id], 'room'));
    for (const target of targets) copySchedule(roomOf(call), target);
  });
  api.get('/settings/schedule', ({ home }) => ({
    rooms: heatingOnly(roomsInOrder(home)).map(({ id, name, type }) => ({
      roomId: id,
      roomName: name,
      roomType: type,
    })),
  }));

  api.get('/settings/away/rooms/:roomId', (call) => {
    const { setting, preheatingLevel } = roomOf(call).away;
    return { mode: setting.power, awayTemperatureCelsius: setting.temperature, preheatingLevel };
  });
  api.put(
    '/settings/away/rooms/:roomId',
    { mode: oneOf('ON', 'OFF'), awayTemperatureCelsius: orNull('number'), 'preheatingLevel?': 'string' },
    (call) => {
      const { mode, awayTemperatureCelsius, preheatingLevel } = call.body;
      const { away } = roomOf(call);
      // With mode OFF the temperature sent along is discarded: OFF with 16 is stored as OFF with
      // null. An omitted preheating level keeps its earlier value, since only the setting is
      // replaced.
      away.setting = { power: mode, temperature: mode === 'ON' ? awayTemperatureCelsius : null };
      if (preheatingLevel !== undefined) away.preheatingLevel = preheatingLevel;
    },
  );

  api.get('/settings/owd', ({ home }) => ({
    rooms: heatingOnly(roomsInOrder(home)).map(({ id, name, openWindowDetection }) => ({
      roomId: id,
      roomName: name,
      enabled: openWindowDetection.enabled,
      timeoutInSeconds: openWindowDetection.timeoutInSeconds,
    })),
  }));
  api.put('/settings/owd/rooms/:roomId', { enabled: 'boolean', timeoutInSeconds: 'number' }, (call) => {
    const { enabled, timeoutInSeconds } = call.body;
    // Merges into the existing record, so that other fields it may hold survive.
    Object.assign(roomOf(call).openWindowDetection, { enabled, timeoutInSeconds });
  });

  api.get('/settings/holidayMode', ({ home }) => holidayModeOf(home));
  api.patch('/settings/holidayMode', { enabled: 'boolean' }, ({ home, body }) => {
    // Only the switch is changed; the stored room and hot water settings remain for the next time.
    Object.assign(home.holidayMode, body);
  });

  api.get('/settings/flowTemperatureOptimization', ({ home }) => flowTemperatureOf(home));
  api.patch('/settings/flowTemperatureOptimization', 'record', ({ home, body }) => changeFlowTemperature(home, body));

  api.get('/settings/adaptiveHeating', ({ home }) => ({ adaptiveHeatingEnabled: home.adaptiveHeatingEnabled }));
  api.patch('/settings/adaptiveHeating', { adaptiveHeatingEnabled: 'boolean' }, ({ home, body }) => {
    home.adaptiveHeatingEnabled = body.adaptiveHeatingEnabled;
    // The accepted body is returned as the answer; it has the same field as the reading route.
    return body;
  });
}
