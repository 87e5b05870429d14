import { Component } from '@angular/core';
import { InstallationFlowComponent } from './installation-flow.component';
import { InstallationPanel } from './installation-panel';

@Component({
  selector: 'app-installation-flow-lifecycle',
  imports: [InstallationFlowComponent],
  template: `
    <ng-template>
      <!-- A link may lead to another device while the screens are open. Each device gets screens of its own. -->
      @for (serial of [flow.device()?.serialNo]; track serial) {
        @if (serial) {
          <app-installation-flow [class.wait-area]="flow.isSubmitting()" />
        }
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
