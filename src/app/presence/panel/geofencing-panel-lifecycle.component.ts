/*
 * Puts the geofencing details into a panel. They sit in an inert template, so they load nothing
 * until it is rendered.
 */
import { Component } from '@angular/core';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { GeofencingDetailsComponent } from './geofencing-details.component';

@Component({
  selector: 'app-geofencing-panel-lifecycle',
  imports: [GeofencingDetailsComponent],
  template: `<ng-template><app-geofencing-details /></ng-template>`,
})
export class GeofencingPanelLifecycleComponent extends PanelLifecycleBase {}
