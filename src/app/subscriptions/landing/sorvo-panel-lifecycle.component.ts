/*
 * Hands the Sorvo panel to the lifecycle base class inside a template, and reports it as shown
 * when this wrapper's view is initialised.
 */
import { Component } from '@angular/core';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { SorvoPanelComponent } from './sorvo-panel.component';

@Component({
  selector: 'app-sorvo-panel-lifecycle',
  imports: [SorvoPanelComponent],
  template: '<ng-template><app-sorvo-panel /></ng-template>',
})
export class SorvoPanelLifecycleComponent extends PanelLifecycleBase {
  private readonly analytics = analyticsScope('zvPanel');

  override ngAfterViewInit(): void {
    // This override replaces the hook of the base class, so that one must be called here.
    super.ngAfterViewInit();
    this.analytics.shown();
  }
}
