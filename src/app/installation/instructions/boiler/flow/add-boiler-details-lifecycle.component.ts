import { Component, effect, inject } from '@angular/core';
import { PanelLifecycleBase } from '../../../../ui-kit/panel/panel-lifecycle-base';
import { AddBoilerDetailsComponent } from './add-boiler-details.component';
import { AddBoilerDetailsService } from './add-boiler-details.service';

/** The panel takes the place of the page that opened it, so it neither grows out of a tile nor collapses into one. */
@Component({
  selector: 'app-add-boiler-details-lifecycle',
  imports: [AddBoilerDetailsComponent],
  template: '<ng-template><app-add-boiler-details /></ng-template>',
})
export class AddBoilerDetailsLifecycleComponent extends PanelLifecycleBase {
  override readonly animateOnOpen = 'never';
  private readonly flow = inject(AddBoilerDetailsService);
  override panelClasses = ['wide-panel'];

  constructor() {
    super();
    effect(() => this.busy.set(this.flow.isUpdating()));
  }

  override onPanelCollapseRequest(): void {
    this.flow.updateInternalState('CLOSED');
  }
}
