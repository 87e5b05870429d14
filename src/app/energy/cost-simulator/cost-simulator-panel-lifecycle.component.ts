import { AfterViewInit, Component, TemplateRef, viewChild } from '@angular/core';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { CostSimulatorPanelComponent } from './cost-simulator-panel.component';

@Component({
  selector: 'app-cost-simulator-panel-lifecycle',
  imports: [CostSimulatorPanelComponent],
  template: '<ng-template #panel><app-cost-simulator-panel /></ng-template>',
})
export class CostSimulatorPanelLifecycleComponent extends PanelLifecycleBase implements AfterViewInit {
  private readonly panel = viewChild.required<TemplateRef<unknown>>('panel');
  override panelClasses = ['wide-panel'];

  ngAfterViewInit(): void {
    this.openOnce(this.panel(), 'query');
  }
}
