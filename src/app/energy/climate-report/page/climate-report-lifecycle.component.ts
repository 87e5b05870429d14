/*
 * Declares the climate report as a panel; the report sits in an ng-template, which Angular does
 * not render until something creates a view from it.
 */
import { Component } from '@angular/core';
import { PanelLifecycleBase } from '../../../ui-kit/panel/panel-lifecycle-base';
import { ClimateReportComponent } from './climate-report.component';

@Component({
  selector: 'app-climate-report-lifecycle',
  imports: [ClimateReportComponent],
  template: `<ng-template><app-climate-report /></ng-template>`,
})
export class ClimateReportLifecycleComponent extends PanelLifecycleBase {
  override readonly animateOnOpen = 'never';

  override panelClasses = ['horizontal-panel'];
}
