import { AfterViewInit, Component, TemplateRef, viewChild } from '@angular/core';
import { PanelLifecycleBase } from '../../../ui-kit/panel/panel-lifecycle-base';
import { ClimateReportComponent } from './climate-report.component';

@Component({
  selector: 'app-climate-report-lifecycle',
  imports: [ClimateReportComponent],
  template: `<ng-template #report><app-climate-report /></ng-template>`,
})
export class ClimateReportLifecycleComponent extends PanelLifecycleBase implements AfterViewInit {
  private readonly report = viewChild.required<TemplateRef<unknown>>('report');

  override panelClasses = ['horizontal-panel'];

  ngAfterViewInit(): void {
    this.openOnce(this.report(), 'never');
  }
}
