import { chance } from '../homes/electricity.ts';
import { daysOf, shiftMonth } from '../homes/consumption.ts';
import { localDate } from '../homes/local-time.ts';
import { roomsInOrder, type Home } from '../homes/model.ts';
import type { Api } from '../http/api.ts';
import { found } from '../http/refusal.ts';

const HOURS = 3600;

/** How long the heating ran for each room on a day: about nine hours in winter, hardly at all in summer. */
function dayOf(home: Home, date: string, share = 1) {
  const month = Number(date.slice(5, 7));
  const season = (1 + Math.cos(((month - 1) / 12) * 2 * Math.PI)) / 2;
  const zones = roomsInOrder(home)
    .filter(({ type }) => type === 'HEATING')
    .map(({ id }) => ({
      id,
      runningTimeInSeconds: Math.round(share * HOURS * 9 * season * (0.6 + 0.4 * chance(`${date} ${id}`))),
    }));
  return { date, zones, runningTimeInSeconds: Math.max(0, ...zones.map((zone) => zone.runningTimeInSeconds)) };
}

function monthOf(home: Home, month: string, days: string[]) {
  const parts = days.filter((date) => date.startsWith(month)).map((date) => dayOf(home, date));
  const total = (list: { runningTimeInSeconds: number }[]) =>
    list.reduce((sum, { runningTimeInSeconds }) => sum + runningTimeInSeconds, 0);
  return {
    runningTimeInSeconds: total(parts),
    zones: parts[0].zones.map(({ id }, index) => ({
      id,
      runningTimeInSeconds: total(parts.map(({ zones }) => zones[index])),
    })),
    startTime: `${month}-01 00:00:00`,
    endTime: `${shiftMonth(month, 1)}-01 00:00:00`,
  };
}

function daysBetween(from: string, to: string): string[] {
  const days: string[] = [];
  for (let month = from.slice(0, 7); month <= to.slice(0, 7); month = shiftMonth(month, 1)) days.push(...daysOf(month));
  return days.filter((date) => date >= from && date <= to);
}

/** The service that watches the heating: what it found, and how long the heating ran. */
export function care(api: Api): void {
  api.get('/incidents', ({ home }) => ({ incidents: home.incidents }));
  api.put('/incidents/:id/response', { response: 'any' }, ({ home, params, body, now }) => {
    const incident = found(
      home.incidents.find(({ id }) => String(id) === params['id']),
      'incident',
    );
    Object.assign(incident, { response: body.response, respondedAt: new Date(now).toISOString() });
  });

  api.get('/runningTimes', ({ home, query, now }) => {
    const zone = home.details.dateTimeZone;
    const today = localDate(now, zone);
    const days = daysBetween(query['from'] ?? today, query['to'] ?? today).filter((date) => date <= today);
    if (query['aggregate'] === 'month') {
      const months = [...new Set(days.map((date) => date.slice(0, 7)))];
      return { runningTimes: months.map((month) => monthOf(home, month, days)) };
    }
    return {
      runningTimes: days.map((date) => {
        const { zones, runningTimeInSeconds } = dayOf(home, date, date === today ? 0.5 : 1);
        return { runningTimeInSeconds, zones, startTime: `${date} 00:00:00`, endTime: `${date} 23:59:59` };
      }),
    };
  });
}
