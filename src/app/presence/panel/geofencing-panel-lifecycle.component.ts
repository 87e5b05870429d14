import { AfterViewInit, Component, TemplateRef, viewChild } from '@angular/core';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { GeofencingDetailsComponent } from './geofencing-details.component';

@Component({
  selector: 'app-geofencing-panel-lifecycle',
  imports: [GeofencingDetailsComponent],
  template: `<ng-template #geofencingTemplate><app-geofencing-details /></ng-template>`,
})
export class GeofencingPanelLifecycleComponent extends PanelLifecycleBase implements AfterViewInit {
  private readonly template = viewChild.required<TemplateRef<unknown>>('geofencingTemplate');

  ngAfterViewInit(): void {
    this.openOnce(this.template(), 'query');
  }
}
