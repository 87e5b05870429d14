/*
 * Maps the state in the navigator's address to one screen component at a time. While it exists it
 * also watches that state, and raises a flag at the confirmation that makes the route guard close
 * the flow when the user tries to return to a question. The two diagnosis cases are separate
 * branches, so the second question gets a new component instance.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IncidentConfirmationComponent } from './incident-confirmation.component';
import { IncidentDetectionFlowNavigator } from './incident-detection-flow-navigator.service';
import { IncidentDiagnosisComponent } from './incident-diagnosis.component';
import { IncidentInformationComponent } from './incident-information.component';
import { IncidentUserExplanationComponent } from './incident-user-explanation.component';

/** Shows the screen that the address names. */
@Component({
  selector: 'app-incident-detection-flow',
  imports: [
    IncidentConfirmationComponent,
    IncidentDiagnosisComponent,
    IncidentInformationComponent,
    IncidentUserExplanationComponent,
  ],
  template: `
    @switch (navigator.address.state()) {
      @case ('INFORMATION') {
        <app-incident-information />
      }
      @case ('HOT_WATER_DIAGNOSIS') {
        <app-incident-diagnosis diagnosisType="HOT_WATER" />
      }
      @case ('HEATING_DIAGNOSIS') {
        <app-incident-diagnosis diagnosisType="HEATING" />
      }
      @case ('CONFIRMATION') {
        <app-incident-confirmation />
      }
      @case ('USER_EXPLANATION') {
        <app-incident-user-explanation />
      }
    }
  `,
  styles: ':host, :host > * { display: block; height: 100%; }',
})
export class IncidentDetectionFlowComponent {
  protected readonly navigator = inject(IncidentDetectionFlowNavigator);

  constructor() {
    this.navigator.address.followRoute();
    // Subscribed in the constructor because takeUntilDestroyed() without an argument needs an
    // injection context.
    this.navigator.address.internalState$.pipe(takeUntilDestroyed()).subscribe((state) => {
      // The flag is only raised here; a later state does not lower it again.
      if (state === 'CONFIRMATION') this.navigator.preventBackNavigation = true;
    });
  }
}
