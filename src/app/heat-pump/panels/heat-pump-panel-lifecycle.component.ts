import { AfterViewInit, Component, TemplateRef, viewChild } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';

/** Opens the panel in which the heat pump's controls and its schedules are shown. */
@Component({
  selector: 'app-heat-pump-panel-lifecycle',
  imports: [RouterOutlet],
  template: '<ng-template #overlayTemplate><router-outlet /></ng-template>',
})
export class HeatPumpPanelLifecycleComponent extends PanelLifecycleBase implements AfterViewInit {
  private readonly overlayTemplate = viewChild.required<TemplateRef<unknown>>('overlayTemplate');

  ngAfterViewInit(): void {
    this.openOnce(this.overlayTemplate(), 'query');
  }
}
