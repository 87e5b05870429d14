import { AfterViewInit, Component, TemplateRef, viewChild } from '@angular/core';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { SorvoPanelComponent } from './sorvo-panel.component';

@Component({
  selector: 'app-sorvo-panel-lifecycle',
  imports: [SorvoPanelComponent],
  template: '<ng-template #overlayTemplate><app-sorvo-panel /></ng-template>',
})
export class SorvoPanelLifecycleComponent extends PanelLifecycleBase implements AfterViewInit {
  private readonly overlayTemplate = viewChild.required<TemplateRef<unknown>>('overlayTemplate');
  private readonly analytics = analyticsScope('zvPanel');

  ngAfterViewInit(): void {
    this.openOnce(this.overlayTemplate(), 'query');
    this.analytics.shown();
  }
}
