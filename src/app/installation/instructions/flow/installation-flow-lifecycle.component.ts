import { Component } from '@angular/core';
import { InstallationFlowComponent } from './installation-flow.component';
import { InstallationPanel } from './installation-panel';

@Component({
  selector: 'app-installation-flow-lifecycle',
  imports: [InstallationFlowComponent],
  template: `
    <ng-template>
      <!-- A link to another device takes the screens away until that device is there. -->
      @if (flow.device()) {
        <app-installation-flow [class.wait-area]="flow.isSubmitting()" />
      }
    </ng-template>
  `,
  styles: `
    .wait-area {
      cursor: progress;
    }
  `,
})
export class InstallationFlowLifecycleComponent extends InstallationPanel {}
