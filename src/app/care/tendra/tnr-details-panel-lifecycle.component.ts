/*
 * Wraps app-tendra in a template for its panel base class, and keeps a backdrop click from closing
 * the panel while boiler or underfloor heating info is being updated.
 */
import { Component, inject } from '@angular/core';
import { combineLatest } from 'rxjs';
import { TendraFacade } from '../../core/care/tendra.facade';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { TendraComponent } from './tendra.component';

@Component({
  selector: 'app-tnr-details-panel-lifecycle',
  imports: [TendraComponent],
  template: '<ng-template><app-tendra /></ng-template>',
})
export class TnrDetailsPanelLifecycleComponent extends PanelLifecycleBase {
  override panelClasses = ['wide-panel'];

  constructor() {
    super();
    const { isUpdatingBoilerInfo$, isUpdatingUnderfloorHeatingInfo$ } = inject(TendraFacade);
    // combineLatest waits until both flags have emitted, so the inherited setting holds until
    // then. One true is enough: [false, true] gives false.
    this.subscriptions['updates'] = combineLatest([isUpdatingBoilerInfo$, isUpdatingUnderfloorHeatingInfo$]).subscribe(
      (updates) => (this.closeOnBackdropClick = !updates.includes(true)),
    );
  }
}
