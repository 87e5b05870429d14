import { AfterViewInit, Component, TemplateRef, effect, inject, viewChild } from '@angular/core';
import { PanelLifecycleBase } from '../../../../ui-kit/panel/panel-lifecycle-base';
import { AddBoilerDetailsComponent } from './add-boiler-details.component';
import { AddBoilerDetailsService } from './add-boiler-details.service';

/** The panel takes the place of the page that opened it, so it neither grows out of a tile nor collapses into one. */
@Component({
  selector: 'app-add-boiler-details-lifecycle',
  imports: [AddBoilerDetailsComponent],
  template: '<ng-template #panel><app-add-boiler-details /></ng-template>',
})
export class AddBoilerDetailsLifecycleComponent extends PanelLifecycleBase implements AfterViewInit {
  private readonly flow = inject(AddBoilerDetailsService);
  private readonly panel = viewChild.required<TemplateRef<unknown>>('panel');
  override panelClasses = ['wide-panel'];

  constructor() {
    super();
    effect(() => this.busy.set(this.flow.isUpdating()));
  }

  ngAfterViewInit(): void {
    this.openOnce(this.panel(), 'never');
  }

  override onPanelCollapseRequest(): void {
    this.flow.updateInternalState('CLOSED');
  }
}
