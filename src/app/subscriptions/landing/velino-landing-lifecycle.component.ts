/*
 * Reports the Velino landing page as shown when this wrapper's view is initialised, and leaves the
 * template that holds the page to the base class.
 */
import { Component } from '@angular/core';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { VelinoLandingComponent } from './velino-landing.component';

@Component({
  selector: 'app-velino-landing-lifecycle',
  imports: [VelinoLandingComponent],
  template: '<ng-template><app-velino-landing /></ng-template>',
})
export class VelinoLandingLifecycleComponent extends PanelLifecycleBase {
  private readonly analytics = analyticsScope('velinoPanel');

  override ngAfterViewInit(): void {
    // Without this call the view hook of the base class would be skipped.
    super.ngAfterViewInit();
    this.analytics.shown();
  }
}
