import { AfterViewInit, Component, TemplateRef, viewChild } from '@angular/core';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { VelinoLandingComponent } from './velino-landing.component';

@Component({
  selector: 'app-velino-landing-lifecycle',
  imports: [VelinoLandingComponent],
  template: '<ng-template #overlayTemplate><app-velino-landing /></ng-template>',
})
export class VelinoLandingLifecycleComponent extends PanelLifecycleBase implements AfterViewInit {
  private readonly overlayTemplate = viewChild.required<TemplateRef<unknown>>('overlayTemplate');
  private readonly analytics = analyticsScope('velinoPanel');

  ngAfterViewInit(): void {
    this.openOnce(this.overlayTemplate(), 'query');
    this.analytics.shown();
  }
}
