/*
 * Serves the heating incidents and the running times of a home. Running times are computed for
 * each request from the heating hours of a date and the shares of the rooms: dayOf produces one
 * day, monthOf adds such days up, and the query decides which form is sent. Incidents are kept on
 * the home and changed in place by moveOn.
 */
import { daysBetween, shiftMonth } from '../homes/consumption.ts';
import { heatingHoursOn, roomShares } from '../homes/heating-days.ts';
import { localDate } from '../homes/local-time.ts';
import type { Home, Incident, Open } from '../homes/model.ts';
import type { Api } from '../http/api.ts';
import { found } from '../http/refusal.ts';

const HOURS = 3600;
const DELETED_ROOM = 99;

/** How long the heating ran on a day, or on a part of it. The largest room called for heat all that time. */
function dayOf(home: Home, date: string, part = 1) {
  const rooms = roomShares(home);
  // Shares are scaled by the largest one. With shares of 0.5 and 0.25 and a running time of 36000
  // seconds, the rooms get 36000 and 18000.
  const largest = Math.max(...rooms.map(({ share }) => share));
  const runningTimeInSeconds = Math.round(part * heatingHoursOn(date) * HOURS);
  const zones = rooms.map(({ room, share }) => ({
    id: room.id,
    runningTimeInSeconds: Math.round((runningTimeInSeconds * share) / largest),
  }));
  // The deleted room keeps its entry on every date, with 30 percent of the time before its
  // deletion and 0 from that day on. Leaving the entry out on later days would break monthOf,
  // which matches zones by position.
  if (home.energy?.roomDeletedOn) {
    const share = date < home.energy.roomDeletedOn ? 0.3 : 0;
    zones.push({ id: DELETED_ROOM, runningTimeInSeconds: Math.round(runningTimeInSeconds * share) });
  }
  return { zones, runningTimeInSeconds };
}

/**
 * Takes the zone ids from the first day and sums the others by index, so parts must not be empty
 * and each day must list the same zones in the same order.
 */
function monthOf(month: string, parts: ReturnType<typeof dayOf>[]) {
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

/** An incident that has ended takes further answers without a change. */
function moveOn(incident: Incident, { progress, diagnosis, outcome, issueDescription }: Open): void {
  if (incident.status === 'CLOSED') return;
  if (diagnosis) incident.diagnosis = diagnosis;
  // FINISHED closes the incident, and DIAGNOSIS_FINISHED leaves status and selfFixStep as they
  // were. Other progress values are stored as the selfFixStep.
  if (progress === 'FINISHED') Object.assign(incident, { status: 'CLOSED', outcome, issueDescription });
  else if (progress !== 'DIAGNOSIS_FINISHED') Object.assign(incident, { status: 'IN_PROGRESS', selfFixStep: progress });
}

/** The service that watches the heating: what it found, and how long the heating ran. */
export function care(api: Api): void {
  api.get('/incidents', ({ home }) => ({
    incidents: home.incidents.flatMap((incident) => {
      // An incident whose room is gone is left out of the list.
      const room = home.rooms[incident.zoneId];
      return room ? [{ ...incident, zoneName: room.name }] : [];
    }),
  }));
  api.put('/incidents/:id/response', { response: 'record' }, ({ home, params, body }) => {
    const incident = home.incidents.find(({ id }) => String(id) === params['id']);
    moveOn(found(incident, 'incident'), body.response);
  });

  api.get('/runningTimes', ({ home, query, now }) => {
    const zone = home.details.dateTimeZone;
    const today = localDate(now, zone);
    const created = String(home.details['dateCreated']).slice(0, 10);
    // Without from and to this is just today. Dates are compared as text, which works because
    // year, month and day stand in that order.
    const days = daysBetween(query['from'] ?? today, query['to'] ?? today).filter(
      (date) => date >= created && date <= today && home.energy?.gaps?.[date.slice(0, 7)] !== 'FIGURES',
    );
    // Today counts as half a day: 10 heating hours give 18000 seconds.
    const timesOn = (date: string) => dayOf(home, date, date === today ? 0.5 : 1);
    if (query['aggregate'] === 'month') {
      // Months come from the days that passed the filter, so monthOf gets at least one day for
      // each.
      const months = [...new Set(days.map((date) => date.slice(0, 7)))];
      return {
        runningTimes: months.map((month) => monthOf(month, days.filter((date) => date.startsWith(month)).map(timesOn))),
      };
    }
    return {
      runningTimes: days.map((date) => ({
        ...timesOn(date),
        startTime: `${date} 00:00:00`,
        endTime: `${date} 23:59:59`,
      })),
    };
  });
}
