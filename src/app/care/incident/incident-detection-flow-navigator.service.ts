/*
 * Holds the state of the diagnosis flow that lives in the address, and the method by which its
 * screens move on. One root instance is shared by the screens, the flow component and the route
 * guard, which is how a flag set by one reaches the other.
 */
import { Injectable, inject } from '@angular/core';
import { Params } from '@angular/router';
import { UrlStateFlow } from '../../host/navigation/url-state-flow';
import { IncidentDetectionSelfFixService } from '../flow/incident-detection-self-fix.service';
import { INCIDENT_SCREENS, IncidentDetectionFlowState, IncidentScreen } from './incident-states';

/** Leads from one screen of the diagnosis to the next. */
@Injectable({ providedIn: 'root' })
export class IncidentDetectionFlowNavigator {
  private readonly flow = inject(IncidentDetectionSelfFixService);

  readonly address = new UrlStateFlow<IncidentScreen>({
    context: 'incident-detection',
    states: INCIDENT_SCREENS,
    first: 'INFORMATION',
    anyCase: true,
  });
  /** The answers cannot be changed once they have been reported. */
  preventBackNavigation = false;

  navigateToState(state: IncidentDetectionFlowState, replaceUrl = false, queryParams?: Params): void {
    if (state === 'BOOK_A_REPAIR') return void this.flow.openOrSuggestRepairServices();
    // The report uses what the flow service holds at this moment, so callers must store their
    // answer before they navigate.
    if (state === 'CONFIRMATION') this.flow.reportDiagnosis();
    void this.address.navigateToState(state, { replaceUrl, queryParams });
  }
}
