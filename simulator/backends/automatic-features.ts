/*
 * Reports which automatic features are at work in a home, in one overview for each of two
 * backends. Each names its features and derives from the home whether they are active; the shared
 * overview then checks the subscription, sorts them into two lists and adds what stands in their
 * way.
 */
import { roomsInOrder, type Home, type Room } from '../homes/model.ts';

/**
 * The room fields are filled only by inRooms, for features that are set room by room.
 */
interface Feature {
  name: string;
  active: boolean;
  coveredRooms?: number;
  allRooms?: number;
  firstInactiveRoomId?: number;
}

/** Without the subscription nothing runs, and nothing can be turned on. */
const overview = (home: Home, features: Feature[]) => {
  // Without the skill both lists are empty, but the notifications are still reported.
  const included = home.skills['SORVO']?.length ? features : [];
  // active is dropped from the entries, because the list they stand in already tells it.
  const list = (wanted: boolean) =>
    included.filter(({ active }) => active === wanted).map(({ active: _, ...rest }) => rest);
  return { activeFeatures: list(true), inactiveFeatures: list(false), notifications: hindrances(home) };
};

function hindrances({ holidayMode, devices }: Home): { type: string }[] {
  // One device without a connection is enough, and several still give a single notification.
  const isOffline = Object.values(devices).some(({ connectionState }) => !connectionState.value);
  return [
    ...(holidayMode['active'] ? [{ type: 'HOLIDAY_MODE_ACTIVE' }] : []),
    ...(isOffline ? [{ type: 'DEVICE_OFFLINE' }] : []),
  ];
}

/**
 * One covered heating room makes the feature active. With three rooms of which only the second is
 * not covered, it reports 2 of 3 and the second room's id; if all are covered, that id is
 * undefined.
 */
function inRooms(name: string, home: Home, covers: (room: Room) => boolean): Feature {
  const rooms = roomsInOrder(home).filter(({ type }) => type === 'HEATING');
  const covered = rooms.filter(covers);
  return {
    name,
    active: covered.length > 0,
    coveredRooms: covered.length,
    allRooms: rooms.length,
    firstInactiveRoomId: rooms.find((room) => !covers(room))?.id,
  };
}

/** What the main backend runs by itself for a home. */
export const mainOverview = (home: Home) =>
  overview(home, [
    { name: 'AIR_COMFORT', active: true },
    { name: 'CLIMATE_REPORT', active: true },
    { name: 'VALTRY', active: true },
    { name: 'TENDRA', active: !!(home.details['incidentDetection'] as { enabled: boolean }).enabled },
    {
      name: 'GEOFENCING',
      active: Object.values(home.phones).some(({ settings }) => settings['geoTrackingEnabled'] === true),
    },
  ]);

/** What the home-operations backend runs by itself for a Lumo home. */
export const operationsOverview = (home: Home) =>
  overview(home, [
    { name: 'ADAPTIVE_HEATING', active: home.adaptiveHeatingEnabled },
    {
      name: 'FLOW_TEMPERATURE_OPTIMIZATION',
      active: (home.flowTemperature['autoAdaptation'] as { enabled: boolean }).enabled,
    },
    { name: 'HOLIDAY_MODE', active: home.holidayMode['enabled'] === true },
    inRooms('OPEN_WINDOW_DETECTION', home, (room) => !!room.openWindowDetection.enabled),
    inRooms('PREHEAT_BEFORE_ARRIVAL', home, (room) => room.away.preheatingLevel !== 'OFF'),
  ]);
