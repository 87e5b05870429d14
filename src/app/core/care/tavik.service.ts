/*
 * Talks to the backend that watches the heating: it fetches incidents and running times and
 * reports the user's progress with an incident. Paths are built for the account's home at the time
 * of the call.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { AccountService } from '../account/account.service';
import { RestClient, RestOptions } from '../http/rest-client.service';
import { Incident, IncidentResponse, RunningTime, RunningTimesQuery } from './care';

interface RunningTimes {
  runningTimes?: (RunningTime | null)[];
}

/**
 * Puts the "T" of ISO 8601 between date and time, since parsing the form with a space is left to
 * each browser. A missing time stays missing.
 */
const withT = (time: string): string => time?.replaceAll(' ', 'T');

/** The backend that watches the heating. */
@Injectable({ providedIn: 'root' })
export class TavikService {
  private readonly rest = inject(RestClient);
  private readonly account = inject(AccountService);

  getIncidents(): Observable<{ incidents: Incident[] }> {
    return this.rest.get('tavik', this.path('incidents'));
  }

  updateIncident(incidentId: string | number, response: IncidentResponse): Observable<unknown> {
    return this.rest.put('tavik', this.path('incidents', incidentId, 'response'), { response });
  }

  getRunningTimes({ summaryOnly, ...range }: RunningTimesQuery): Observable<RunningTimes> {
    // Unset fields are left out of the query, but a summaryOnly of false is still sent, under the
    // name summary_only.
    const query = Object.entries({ ...range, summary_only: summaryOnly }).filter(([, value]) => value !== undefined);
    return this.rest
      .get<RunningTimes>('tavik', this.path('runningTimes'), {
        query: Object.fromEntries(query) as RestOptions['query'],
      })
      .pipe(
        map((reply) => ({
          ...reply,
          runningTimes: reply.runningTimes?.map(
            (entry) => entry && { ...entry, startTime: withT(entry.startTime), endTime: withT(entry.endTime) },
          ),
        })),
      );
  }

  /**
   * For home 7, path('incidents') gives v1, homes, 7, incidents; without a home the id is 0.
   */
  private path(...resource: (string | number)[]): (string | number)[] {
    return ['v1', 'homes', this.account.homeId ?? 0, ...resource];
  }
}
