import { addSeconds, differenceInSeconds } from 'date-fns';
import { TemperatureScale } from '../../base/temperature/temperature';
import { AC_MODES, Overlay, Zone, ZoneCapabilities, ZoneState } from '../zones/zone';
import { Room, RoomState } from './room';

/** The backend only reports `type`; the application reads its own field. */
const overlayOf = ({ setting, termination }: Overlay): Overlay => ({
  setting,
  termination: { ...termination, typeSkillBasedApp: termination.typeSkillBasedApp ?? termination.type },
});

function openWindowOf(openWindow: NonNullable<ZoneState['openWindow']>, now: Date): Room['openWindow'] {
  const remaining = openWindow.remainingTimeInSeconds;
  const expiry = openWindow.expiry ? new Date(openWindow.expiry) : addSeconds(now, remaining ?? 0);
  return { expiry, remainingTimeInSeconds: remaining ?? differenceInSeconds(expiry, now) };
}

/** Air conditioning has a scale for each mode; they differ little. */
const scaleOf = (capabilities: ZoneCapabilities): TemperatureScale | undefined =>
  capabilities.temperatureScale ?? AC_MODES.map((mode) => capabilities[mode]?.temperatureScale).find((scale) => scale);

/** The current values of a classic room. It names none of the fields that only the zone itself knows. */
export function toRoomState(zoneState: ZoneState): RoomState {
  const now = new Date();
  const state: RoomState = {
    id: zoneState.id,
    setting: zoneState.setting,
    link: zoneState.link ?? { state: 'OFFLINE' },
    openWindowDetected: !!zoneState.openWindowDetected,
    nextScheduleChange: zoneState.nextScheduleChange,
    nextTimeBlock: zoneState.nextTimeBlock,
    sensorDataPoints: zoneState.sensorDataPoints,
    activityDataPoints: zoneState.activityDataPoints,
    preparation: zoneState.preparation,
    kivoMode: zoneState.kivoMode,
    geolocationOverride: zoneState.geolocationOverride,
    geolocationOverrideDisableTime: zoneState.geolocationOverrideDisableTime,
    roomResolvedTimestamp: now,
  };
  if (zoneState.overlay) state.overlay = overlayOf(zoneState.overlay);
  if (zoneState.openWindow) state.openWindow = openWindowOf(zoneState.openWindow, now);
  return state;
}

export function toClassicRoom(zone: Zone, capabilities: ZoneCapabilities, zoneState: ZoneState): Room {
  return {
    ...toRoomState(zoneState),
    name: zone.name,
    type: zone.type,
    temperatureScale: scaleOf(capabilities),
    showScheduleSetup: !!zone.showScheduleSetup,
    supportsOpenWindowDetection: !!zone.openWindowDetection?.supported,
  };
}
