import { AfterViewInit, Component, TemplateRef, viewChild } from '@angular/core';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { VlyDetailsComponent } from './vly-details.component';

@Component({
  selector: 'app-vly-details-lifecycle',
  imports: [VlyDetailsComponent],
  template: '<ng-template #panel><app-vly-details /></ng-template>',
})
export class VlyDetailsLifecycleComponent extends PanelLifecycleBase implements AfterViewInit {
  private readonly panel = viewChild.required<TemplateRef<unknown>>('panel');
  override panelClasses = ['wide-panel'];

  ngAfterViewInit(): void {
    this.openOnce(this.panel(), 'query');
  }
}
