import { Injectable, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TendraActions } from './tendra.actions';
import { selectIncidents } from './tendra.slice';

/** The incidents alone, for code that every home runs. `TendraFacade` has the rest, and brings its effects along. */
@Injectable({ providedIn: 'root' })
export class IncidentFacade {
  private readonly store = inject(Store);

  /** Null before the first load. */
  readonly incidents = this.store.selectSignal(selectIncidents);

  loadIncidents(): void {
    this.store.dispatch(TendraActions.loadIncidents());
  }
}
