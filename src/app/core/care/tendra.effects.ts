/*
 * Answers each loadIncidents action with a getIncidents call, whose outcome goes back to the store
 * as incidentsLoaded with the list or as incidentsFailed without any detail.
 */
import { Injectable, inject } from '@angular/core';
import { requestEffect } from '../store/request-effect';
import { TavikService } from './tavik.service';
import { TendraActions } from './tendra.actions';

@Injectable()
export class TendraEffects {
  private readonly tavik = inject(TavikService);

  readonly loadIncidents$ = requestEffect({
    on: TendraActions.loadIncidents,
    call: () => this.tavik.getIncidents(),
    done: ({ incidents }) => TendraActions.incidentsLoaded({ incidents }),
    failed: () => TendraActions.incidentsFailed(),
  });
}
