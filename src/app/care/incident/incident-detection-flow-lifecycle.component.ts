/*
 * Wraps the diagnosis flow in an ng-template, so the flow and its route subscription come into
 * being only when that template is instantiated, not as soon as this component is created.
 */
import { Component, inject } from '@angular/core';
import { FlowLifecycleBase } from '../flow/flow-lifecycle-base';
import { IncidentDetectionFlowNavigator } from './incident-detection-flow-navigator.service';
import { IncidentDetectionFlowComponent } from './incident-detection-flow.component';

@Component({
  selector: 'app-incident-detection-flow-lifecycle',
  imports: [IncidentDetectionFlowComponent],
  template: `<ng-template><app-incident-detection-flow /></ng-template>`,
})
export class IncidentDetectionFlowLifecycleComponent extends FlowLifecycleBase {
  protected readonly navigator = inject(IncidentDetectionFlowNavigator);
}
