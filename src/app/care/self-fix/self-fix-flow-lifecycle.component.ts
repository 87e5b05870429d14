/*
 * Wraps the self-fix flow in an ng-template and dims it while busy() is true. The fade begins
 * after 0.5 s; removing the class also removes the transition, so full opacity returns at once.
 */
import { Component, inject } from '@angular/core';
import { FlowLifecycleBase } from '../flow/flow-lifecycle-base';
import { SelfFixFlowComponent } from './self-fix-flow.component';
import { SelfFixFlowService } from './self-fix-flow.service';

@Component({
  selector: 'app-self-fix-flow-lifecycle',
  imports: [SelfFixFlowComponent],
  template: `<ng-template><app-self-fix-flow [class.is-waiting]="busy()" /></ng-template>`,
  styles: `
    /* Every step is reported. The delay keeps a quick answer from making the panel flicker. */
    .is-waiting {
      opacity: 0.6;
      transition: opacity 0.2s 0.5s;
    }
  `,
})
export class SelfFixFlowLifecycleComponent extends FlowLifecycleBase {
  protected readonly navigator = inject(SelfFixFlowService);
}
