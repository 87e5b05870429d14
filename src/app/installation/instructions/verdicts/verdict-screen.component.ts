/*
 * Puts projected content into a message page and ties that page's two buttons to the flow service.
 * Content marked with "foot" is passed on under the guise of a kivoButton button, so that the
 * page's slot for such buttons takes it. The rest lands in the default slot. The page shows as
 * loading while the flow submits.
 */
import { Component, inject, input } from '@angular/core';
import { MessagePageComponent } from '../../../ui-kit/panel/message-page.component';
import { InstallationFlowState } from '../flow/installation-flow-state';
import { InstallationFlowService } from '../flow/installation-flow.service';

/** The frame of every verdict: back to the search, out of the flow, and a headline over the content. */
@Component({
  selector: 'app-verdict-screen',
  imports: [MessagePageComponent],
  template: `
    <app-message-page
      leftButton="BACK"
      rightButton="CLOSE"
      [heading]="heading()"
      [isLoading]="flow.isSubmitting()"
      (leftBtnClick)="flow.navigateToState(back())"
      (rightBtnClick)="flow.closeFlow()"
    >
      <ng-content />
      <ng-container ngProjectAs="button[kivoButton]"><ng-content select="[foot]" /></ng-container>
    </app-message-page>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class VerdictScreenComponent {
  protected readonly flow = inject(InstallationFlowService);

  readonly heading = input.required<string>();
  /**
   * Has no default, so a verdict that names no state for the left button does not compile.
   */
  readonly back = input.required<InstallationFlowState>();
}
