/*
 * Holds the month details in an ng-template, which renders nothing by itself, and names wide-panel
 * as the panel's class.
 */
import { Component } from '@angular/core';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { VlyDetailsComponent } from './vly-details.component';

@Component({
  selector: 'app-vly-details-lifecycle',
  imports: [VlyDetailsComponent],
  template: '<ng-template><app-vly-details /></ng-template>',
})
export class VlyDetailsLifecycleComponent extends PanelLifecycleBase {
  override panelClasses = ['wide-panel'];
}
