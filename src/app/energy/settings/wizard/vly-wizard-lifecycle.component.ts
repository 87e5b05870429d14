import { AfterViewInit, Component, TemplateRef, viewChild } from '@angular/core';
import { injectLeave } from '../../../host/navigation/leave';
import { PanelLifecycleBase } from '../../../ui-kit/panel/panel-lifecycle-base';
import { VlyWizardComponent } from './vly-wizard.component';

/** Both steps are one page, so one step back leaves the whole wizard. */
@Component({
  selector: 'app-vly-wizard-lifecycle',
  imports: [VlyWizardComponent],
  template: '<ng-template #panel><app-vly-wizard /></ng-template>',
})
export class VlyWizardLifecycleComponent extends PanelLifecycleBase implements AfterViewInit {
  private readonly panel = viewChild.required<TemplateRef<unknown>>('panel');
  private readonly leave = injectLeave();
  override closeOnBackdropClick = false;
  override panelClasses = ['wide-panel'];

  ngAfterViewInit(): void {
    this.openOnce(this.panel(), 'never');
  }

  override onPanelCollapseRequest(): void {
    this.leave();
  }
}
