/*
 * Declares the cost simulator as a panel with a wide layout class; its ng-template keeps the
 * simulator unrendered until a view is created from it.
 */
import { Component } from '@angular/core';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { CostSimulatorPanelComponent } from './cost-simulator-panel.component';

@Component({
  selector: 'app-cost-simulator-panel-lifecycle',
  imports: [CostSimulatorPanelComponent],
  template: '<ng-template><app-cost-simulator-panel /></ng-template>',
})
export class CostSimulatorPanelLifecycleComponent extends PanelLifecycleBase {
  override panelClasses = ['wide-panel'];
}
