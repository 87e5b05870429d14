import { iso } from './local-time.ts';
import type { Home, ManualControl, Room, Setting, TerminationType } from './model.ts';
import { nextChange } from './timetable.ts';

export interface Termination {
  type: TerminationType;
  durationInSeconds?: number;
}

/** Takes a room off its schedule until the timer, the next block, the next coming or going, or somebody ends it. */
export function control(
  home: Home,
  room: Room,
  setting: Setting,
  { type, durationInSeconds }: Termination,
  now: number,
) {
  const ends = {
    TIMER: now + (durationInSeconds ?? 1800) * 1000,
    NEXT_TIME_BLOCK: nextChange(room, now, home.details.dateTimeZone)?.start,
    MANUAL: undefined,
    KIVO_MODE: undefined,
  }[type];
  room.manualControl = {
    setting,
    type,
    ...(type === 'TIMER' ? { durationInSeconds } : {}),
    until: ends === undefined ? null : iso(ends),
  };
  room.boostUntil = null;
}

export function resume(room: Room): void {
  room.manualControl = null;
  room.boostUntil = null;
  room.equiraUntil = null;
}

export const secondsLeft = (until: string, now: number): number =>
  Math.max(0, Math.round((Date.parse(until) - now) / 1000));

export const terminationView = ({ type, durationInSeconds, until }: ManualControl, now: number) => ({
  type,
  typeSkillBasedApp: type,
  ...(durationInSeconds === undefined ? {} : { durationInSeconds }),
  ...(until ? { remainingTimeInSeconds: secondsLeft(until, now) } : {}),
  projectedExpiry: until,
});

/** Everybody has left, or somebody is back: what was to last until then is over. */
export function changePresence(home: Home, presence: 'HOME' | 'AWAY'): void {
  if (home.presence.presence === presence) return;
  home.presence.presence = presence;
  for (const room of Object.values(home.rooms)) if (room.manualControl?.type === 'KIVO_MODE') resume(room);
}
