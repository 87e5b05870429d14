/*
 * Puts the wizard into a panel and settles how that panel behaves. The wizard sits in a template,
 * which the base class can render in the panel.
 */
import { Component } from '@angular/core';
import { injectLeave } from '../../../host/navigation/leave';
import { PanelLifecycleBase } from '../../../ui-kit/panel/panel-lifecycle-base';
import { VlyWizardComponent } from './vly-wizard.component';

/** Both steps are one page, so one step back leaves the whole wizard. */
@Component({
  selector: 'app-vly-wizard-lifecycle',
  imports: [VlyWizardComponent],
  template: '<ng-template><app-vly-wizard /></ng-template>',
})
export class VlyWizardLifecycleComponent extends PanelLifecycleBase {
  override readonly animateOnOpen = 'never';
  private readonly leave = injectLeave();
  /**
   * A stray click beside the panel must not throw away the choices made so far.
   */
  override closeOnBackdropClick = false;
  override panelClasses = ['wide-panel'];

  override onPanelCollapseRequest(): void {
    this.leave();
  }
}
