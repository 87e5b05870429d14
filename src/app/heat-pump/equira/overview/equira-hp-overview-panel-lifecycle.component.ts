import { AfterViewInit, Component, TemplateRef, viewChild } from '@angular/core';
import { PanelLifecycleBase } from '../../../ui-kit/panel/panel-lifecycle-base';
import { EquiraHpOverviewComponent } from './equira-hp-overview.component';

@Component({
  selector: 'app-equira-hp-overview-panel-lifecycle',
  imports: [EquiraHpOverviewComponent],
  template: '<ng-template #overview><app-equira-hp-overview /></ng-template>',
})
export class EquiraHpOverviewPanelLifecycleComponent extends PanelLifecycleBase implements AfterViewInit {
  private readonly overview = viewChild.required<TemplateRef<unknown>>('overview');
  override panelClasses = ['wide-panel'];

  ngAfterViewInit(): void {
    this.openOnce(this.overview(), 'query');
  }
}
