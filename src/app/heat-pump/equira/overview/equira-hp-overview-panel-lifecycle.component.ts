/*
 * Declares the overview inside an `ng-template`, which draws nothing until it is instantiated, and
 * adds a class for the wide panel to the shared lifecycle base.
 */
import { Component } from '@angular/core';
import { PanelLifecycleBase } from '../../../ui-kit/panel/panel-lifecycle-base';
import { EquiraHpOverviewComponent } from './equira-hp-overview.component';

@Component({
  selector: 'app-equira-hp-overview-panel-lifecycle',
  imports: [EquiraHpOverviewComponent],
  template: '<ng-template><app-equira-hp-overview /></ng-template>',
})
export class EquiraHpOverviewPanelLifecycleComponent extends PanelLifecycleBase {
  override panelClasses = ['wide-panel'];
}
