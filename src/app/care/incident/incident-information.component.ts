/*
 * Opens the diagnosis by telling the user what was noticed and offering the ways on. With an
 * incident, the text names the room and the time, and the user can start the check, explain the
 * cause or ignore the incident; without one, only the check is offered. The general sentence waits
 * for hasLoadedIncidents, so it does not appear for a moment before an incident arrives.
 */
import { Component, inject } from '@angular/core';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { FlowPageComponent } from '../flow/flow-page.component';
import { IncidentDetectionSelfFixService } from '../flow/incident-detection-self-fix.service';
import { IncidentDetectionFlowNavigator } from './incident-detection-flow-navigator.service';

/** What was noticed, and what the user can do. A link may also lead here when nothing was noticed. */
@Component({
  selector: 'app-incident-information',
  imports: [ButtonComponent, FlowPageComponent],
  template: `
    <app-flow-page leftButton="CLOSE" i18n-heading heading="Let’s check your heating">
      <img picture src="assets/images/tendra/incident-detection/cold-room.svg" width="240" height="160" alt="" />
      @if (flow.incident(); as incident) {
        <p i18n>
          Your room <b>{{ incident.zoneName }}</b> is not warming up as expected. kivo&#x2060;° noticed this
          {{ incident.relativeTime }}.
        </p>
      } @else if (flow.hasLoadedIncidents()) {
        <p i18n>If your home feels cold, you can check the heating here at any time.</p>
      }
      <p i18n>The cause is often a small one. A quick check shows what to do next, and you need no tools.</p>
      <button
        type="button"
        kivoButton
        i18n
        (click)="incidentDetectionFlowService.navigateToState('HOT_WATER_DIAGNOSIS')"
      >
        Start the check
      </button>
      @if (flow.incident()) {
        <button
          type="button"
          kivoButton="secondary"
          i18n
          (click)="incidentDetectionFlowService.navigateToState('USER_EXPLANATION')"
        >
          I know the cause
        </button>
      }
      @if (flow.incident()) {
        <button type="button" kivoButton="tertiary" i18n (click)="ignoreIncident()">Ignore incident</button>
      }
    </app-flow-page>
  `,
})
export class IncidentInformationComponent {
  protected readonly flow = inject(IncidentDetectionSelfFixService);
  /**
   * Protected rather than private because the template calls navigateToState on it directly.
   */
  protected readonly incidentDetectionFlowService = inject(IncidentDetectionFlowNavigator);

  /**
   * Ends the incident with the status IGNORED and closes the flow without any answers being asked
   * for. Its button is rendered only while there is an incident to finish.
   */
  protected ignoreIncident(): void {
    this.flow.finishIncidentAndCloseFlow('IGNORED');
  }
}
