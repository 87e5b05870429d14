/*
 * Switches the hot water of a home and reports what it is doing and why. Requests change a few
 * fields of the stored hot water, and stateOf turns these, together with the holiday mode, the
 * presence and the schedule, into one state by a fixed order of precedence. Boost, off, resume and
 * setpoint requests answer with that new state. The stored schedule is one flat list for the week,
 * filtered by day type when needed.
 */
import { HOUR, iso, localInstant, localMoment, minutesOf, WEEKDAYS } from '../homes/local-time.ts';
import type { Home, HotWater } from '../homes/model.ts';
import type { Api, Call } from '../http/api.ts';
import { found } from '../http/refusal.ts';
import { listOf, oneOf } from '../http/shape.ts';
import { requireWholeDay } from './schedules.ts';

const CONSTRAINTS = { min: 30, max: 65 };

/** What the schedule says now, and when it next says something else. */
function scheduled({ schedule }: HotWater, at: number, zone: string) {
  const { weekday, minutes } = localMoment(at, zone);
  const blocksOf = (day: number) => schedule.filter(({ dayType }) => dayType === WEEKDAYS[(weekday + day) % 7]);
  // The last block that has begun applies, so the blocks of a day must be in order of start.
  // Before the first one, or on a day without blocks, the water is off.
  const power = blocksOf(0).findLast(({ start }) => minutesOf(start) <= minutes)?.setting.power ?? 'OFF';
  // Day 7 is today's weekday again, a week on, which reaches changes that lie earlier in the day
  // than now.
  for (let day = 0; day <= 7; day++) {
    // Blocks with the same power are no change. At 23:00 with the water off, an OFF block at
    // midnight is passed over and the ON block at 06:00 is reported.
    const next = blocksOf(day).find(
      ({ start, setting }) => (day > 0 || minutesOf(start) > minutes) && setting.power !== power,
    );
    if (next) return { power, nextStateChange: iso(localInstant(at, zone, day, minutesOf(next.start))) };
  }
  // A schedule that never switches has no next change to report.
  return { power };
}

/**
 * The order of the checks is the precedence: holiday, boost, off, away, schedule. A holiday
 * without hot water settings falls through to the rest.
 */
function stateOf(home: Home, hotWater: HotWater, now: number) {
  const { interfaceType, boostUntil, off, awayPower, setpoint } = hotWater;
  const holiday = home.holidayMode as { active: boolean; endDate?: string; hotWaterSettings: { power: string } | null };
  if (holiday.active && holiday.hotWaterSettings)
    return { uiState: `HOLIDAY_MODE_${holiday.hotWaterSettings.power}`, nextStateChange: holiday.endDate };
  if (boostUntil) return { uiState: 'BOOST', nextStateChange: boostUntil };
  // OpenTherm hot water has a setpoint instead of a timetable, so it never reaches the away and
  // schedule checks.
  if (interfaceType === 'OPENTHERM') return { uiState: setpoint === null || off ? 'NONE' : 'MANUAL_ON' };
  if (off) return { uiState: 'OFF' };
  if (home.presence.presence === 'AWAY') return { uiState: `AWAY_${awayPower}` };
  const { power, nextStateChange } = scheduled(hotWater, now, home.details.dateTimeZone);
  return { uiState: `SCHEDULE_${power}`, nextStateChange };
}

/** Hot water that the home's own controller switches (Lumo line). */
export function hotWater(api: Api): void {
  const path = '/programmer/domesticHotWater';
  const hotWaterOf = ({ home }: Call<unknown>): HotWater => found(home.hotWater, 'hot water');
  const state = (call: Call<unknown>) => {
    const water = hotWaterOf(call);
    const { setpoint } = water;
    return {
      ...stateOf(call.home, water, call.now),
      ...(water.interfaceType === 'OPENTHERM' && { setpoint: setpoint ?? undefined, setpointConstraints: CONSTRAINTS }),
    };
  };
  const change = (name: string, apply: (water: HotWater, now: number) => void) =>
    api.post(`${path}/${name}`, 'any', (call) => {
      apply(hotWaterOf(call), call.now);
      return state(call);
    });

  // A home without hot water answers NONE here, while the other routes refuse it.
  api.get(path, ({ home }) => ({ interfaceType: home.hotWater?.interfaceType ?? 'NONE' }));
  api.get(`${path}/state`, state);
  // Boost and off are set together in these three actions, so they never leave both active.
  change('boost', (water, now) => Object.assign(water, { off: false, boostUntil: iso(now + HOUR) }));
  change('resumeSchedule', (water) => Object.assign(water, { off: false, boostUntil: null }));
  change('off', (water) => Object.assign(water, { off: true, boostUntil: null }));
  api.put(`${path}/setpoint`, { value: 'number' }, (call) => {
    // Choosing a setpoint also switches the water back on, but a running boost is left alone and
    // still shows first.
    Object.assign(hotWaterOf(call), { setpoint: call.body.value, off: false });
    return state(call);
  });

  api.get(`${path}/awayConfig`, (call) => ({ power: hotWaterOf(call).awayPower }));
  api.put(`${path}/awayConfig`, { power: oneOf('ON', 'OFF') }, (call) => {
    hotWaterOf(call).awayPower = call.body.power;
    return { power: call.body.power };
  });

  api.get(`${path}/schedule`, (call) => ({
    schedule: hotWaterOf(call).schedule.map(({ dayType, start, end, setting }) => ({
      dayType,
      start,
      end,
      power: setting.power,
    })),
  }));
  api.put(
    `${path}/schedule`,
    { dayType: oneOf(...WEEKDAYS), daySchedule: listOf({ start: 'string', end: 'string', power: oneOf('ON', 'OFF') }) },
    (call) => {
      const { dayType, daySchedule } = call.body;
      // The check comes before any write, so a refusal leaves the old schedule in place.
      requireWholeDay(daySchedule);
      const water = hotWaterOf(call);
      const day = daySchedule.map(({ start, end, power }) => ({
        dayType,
        start,
        end,
        setting: { power, temperature: null },
      }));
      // Only the given day is replaced. Its place in the list does not matter, since readers
      // filter by day type, but the order within the day does.
      water.schedule = [...water.schedule.filter((block) => block.dayType !== dayType), ...day];
    },
  );
}
