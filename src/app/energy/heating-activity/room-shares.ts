import { largestRemainderRound } from '../../base/values';
import { RunningTimePoint } from './running-times';

export interface ZoneHeatingActivity {
  zoneId: number | 'deletedRooms' | 'otherRooms';
  zoneName: string;
  /** In seconds. */
  heatingTime: number;
  /** In whole percent. */
  heatingShare: number;
  /** The room was heated, but for less than one percent of the time. */
  isAlmostZeroShare: boolean;
}

export interface ShareBarSegment extends ZoneHeatingActivity {
  klass: string;
}

/** With seven, the last room would have the same colour as the merged rooms behind it. */
const ROOMS_IN_BAR = 6;

const sum = (values: number[]): number => values.reduce((total, value) => total + value, 0);
const isDeleted = ({ zoneId }: ZoneHeatingActivity): boolean => zoneId === 'deletedRooms';

/** The share of each room in the heating time of the points, largest first. Null when no room was heated. */
export function calculateHeatingActivityByZones(
  points: readonly RunningTimePoint[],
  rooms: readonly { id: number; name: string }[],
): ZoneHeatingActivity[] | null {
  const positionOf = (zoneId: unknown) => rooms.findIndex(({ id }) => id === zoneId);
  // Rooms that are gone count under one id behind all others.
  const times = new Map<number, number>();
  for (const { id, runningTimeInSeconds } of points.flatMap(({ zones }) => zones)) {
    const key = positionOf(id) < 0 ? Infinity : id;
    times.set(key, (times.get(key) ?? 0) + runningTimeInSeconds);
  }
  if (!times.get(Infinity)) times.delete(Infinity);
  const total = sum([...times.values()]);
  if (!total) return null;

  const entries = [...times].sort(([a], [b]) => a - b);
  const shares = entries.map(([, time]) => (time * 100) / total);
  const isTiny = (share: number) => share > 0 && share < 1;
  // One percent is left for the rooms that read "Less than 1%".
  const rounded = largestRemainderRound(shares, shares.some(isTiny) ? 99 : 100);
  return entries
    .map(([id, heatingTime], index): ZoneHeatingActivity => ({
      zoneId: id === Infinity ? 'deletedRooms' : id,
      zoneName: id === Infinity ? $localize`Deleted rooms` : rooms[positionOf(id)].name,
      heatingTime,
      heatingShare: rounded[index],
      isAlmostZeroShare: !rounded[index] && isTiny(shares[index]),
    }))
    .sort(
      (a, b) =>
        Number(isDeleted(a)) - Number(isDeleted(b)) ||
        b.heatingShare - a.heatingShare ||
        Number(b.isAlmostZeroShare) - Number(a.isAlmostZeroShare) ||
        positionOf(a.zoneId) - positionOf(b.zoneId),
    );
}

function merged(rooms: ZoneHeatingActivity[]): ShareBarSegment {
  const heatingShare =
    sum(rooms.map((room) => room.heatingShare)) + Number(rooms.some((room) => room.isAlmostZeroShare));
  return {
    klass: 'other-rooms',
    zoneId: 'otherRooms',
    zoneName: $localize`Other rooms`,
    heatingTime: sum(rooms.map((room) => room.heatingTime)),
    heatingShare,
    isAlmostZeroShare: heatingShare < 1,
  };
}

/** The heated rooms from dark to light. Few rooms do without the darkest colours, and too many are merged. */
export function shareBarSegments(activity: readonly ZoneHeatingActivity[]): ShareBarSegment[] {
  const named = activity.filter((entry) => !isDeleted(entry) && entry.heatingTime);
  const rest = named.length > ROOMS_IN_BAR ? named.splice(ROOMS_IN_BAR - 1) : [];
  const darkest = Math.min(3, 1 + ROOMS_IN_BAR - named.length);
  return [
    ...named.map((room, index) => ({ ...room, klass: `zone-${darkest + index}` })),
    ...(rest.length ? [merged(rest)] : []),
    ...activity.filter(isDeleted).map((entry) => ({ ...entry, klass: 'deleted-rooms' })),
  ];
}
