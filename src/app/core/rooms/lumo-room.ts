import { differenceInSeconds } from 'date-fns';
import { TemperatureScale } from '../../base/temperature/temperature';
import { Overlay, OverlayTermination, ZoneSetting } from '../zones/zone';
import { LumoApiRoom, Room } from './room';

export const LUMO_ROOM_SCALE: TemperatureScale = { min: 5, max: 30, step: 0.1 };

const BOOST: ZoneSetting = {
  type: 'HEATING',
  power: 'ON',
  temperature: { value: LUMO_ROOM_SCALE.max, precision: LUMO_ROOM_SCALE.step },
  isBoost: true,
};

const withOwnType = (termination: OverlayTermination): OverlayTermination => ({
  ...termination,
  typeSkillBasedApp: termination.type,
});

/** Equira control wins over boost, and boost over manual control. */
function overlayOf(apiRoom: LumoApiRoom, setting: ZoneSetting, now: Date): Overlay | undefined {
  const { manualControlTermination, boostMode, equiraControl } = apiRoom;
  if (equiraControl) {
    return { setting, termination: { typeSkillBasedApp: 'TIMER', projectedExpiry: equiraControl.projectedExpiry } };
  }
  if (boostMode) {
    const remainingTimeInSeconds = differenceInSeconds(boostMode.projectedExpiry ?? now, now);
    return { setting: structuredClone(setting), termination: { ...withOwnType(boostMode), remainingTimeInSeconds } };
  }
  return manualControlTermination ? { setting, termination: withOwnType(manualControlTermination) } : undefined;
}

/** A room of the home-operations backend as the application's own record. */
export function mapApiRoomToRoom(apiRoom: LumoApiRoom): Room {
  const { connection, openWindow, awayMode, boostMode, equiraControl } = apiRoom;
  const now = new Date();
  const value = apiRoom.setting.temperature?.value;
  const setting: ZoneSetting = boostMode
    ? structuredClone(BOOST)
    : {
        type: 'HEATING',
        power: apiRoom.setting.power,
        temperature: value === undefined ? undefined : { value, precision: LUMO_ROOM_SCALE.step },
      };
  const overlay = overlayOf(apiRoom, setting, now);

  const room: Room = {
    id: apiRoom.id,
    name: apiRoom.name,
    type: 'HEATING',
    temperatureScale: LUMO_ROOM_SCALE,
    showScheduleSetup: false,
    supportsOpenWindowDetection: true,
    link: { state: connection?.state === 'CONNECTED' ? 'ONLINE' : 'OFFLINE' },
    runningOfflineSchedule: connection?.state === 'DISCONNECTED',
    setting,
    sensorDataPoints: apiRoom.sensorDataPoints,
    activityDataPoints: { heatingPower: apiRoom.heatingPower ?? { percentage: 0 } },
    nextScheduleChange: apiRoom.nextScheduleChange,
    nextTimeBlock: apiRoom.nextTimeBlock,
    holidayMode: apiRoom.holidayMode,
    controlledByEquira: !!equiraControl,
    roomResolvedTimestamp: now,
  };
  if (overlay) room.overlay = overlay;
  if (openWindow && !openWindow.activated) room.openWindowDetected = true;
  if (openWindow?.activated) {
    const expiry = new Date((openWindow.expiryInSeconds ?? 0) * 1000);
    room.openWindow = { expiry, remainingTimeInSeconds: differenceInSeconds(expiry, now) };
  }
  if (awayMode) room.preheatingActive = awayMode.preheating;
  return room;
}
