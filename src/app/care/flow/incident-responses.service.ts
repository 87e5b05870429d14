import { Injectable, inject } from '@angular/core';
import { Observable, catchError, of, tap, throwError } from 'rxjs';
import { startQuietly } from '../../base/quietly';
import { Incident, IncidentResponse } from '../../core/care/care';
import { TavikService } from '../../core/care/tavik.service';
import { TendraFacade } from '../../core/care/tendra.facade';
import { hasStatus } from '../../core/http/has-status';
import { WriteQueue } from '../../core/queues/write-queue';

/** What the backend makes of a response. */
function changeBy({ progress, diagnosis }: IncidentResponse): Partial<Incident> {
  const answers = diagnosis && { diagnosis };
  if (progress === 'DIAGNOSIS_FINISHED') return { ...answers };
  if (progress === 'FINISHED') return { ...answers, status: 'CLOSED' };
  return { ...answers, status: 'IN_PROGRESS', selfFixStep: progress };
}

/** Sends the user's responses in their order, so that a slow step cannot overtake the end of its incident. */
@Injectable({ providedIn: 'root' })
export class IncidentResponses {
  private readonly tavik = inject(TavikService);
  private readonly tendraFacade = inject(TendraFacade);
  private readonly queue = new WriteQueue();

  readonly isSubmitting$ = this.queue.isWriting$;

  /** An incident that the backend no longer knows has ended, which is no failure. */
  send(id: Incident['id'], response: IncidentResponse, isQuiet: boolean): Observable<unknown> {
    const write = () => this.tavik.updateIncident(id, response);
    const write$ = (isQuiet ? startQuietly(write) : write()).pipe(
      tap(() => this.tendraFacade.applyIncidentChange(id, changeBy(response))),
      catchError((error: unknown) => {
        if (!hasStatus(error, 404)) return throwError(() => error);
        this.tendraFacade.applyIncidentChange(id, { status: 'CLOSED' });
        return of(null);
      }),
    );
    return this.queue.add(write$);
  }
}
