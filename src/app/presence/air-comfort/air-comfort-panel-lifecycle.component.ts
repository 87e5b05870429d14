import { Component, OnInit, TemplateRef, viewChild } from '@angular/core';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { AirComfortDetailsComponent } from './air-comfort-details.component';

@Component({
  selector: 'app-air-comfort-panel-lifecycle',
  imports: [AirComfortDetailsComponent],
  template: `<ng-template #airComfortTemplate><app-air-comfort-details /></ng-template>`,
})
export class AirComfortPanelLifecycleComponent extends PanelLifecycleBase implements OnInit {
  private readonly template = viewChild.required<TemplateRef<unknown>>('airComfortTemplate');
  override panelClasses = ['wide-panel'];

  ngOnInit(): void {
    this.openOnce(this.template(), 'query');
  }
}
