/*
 * Opens the selection, its child route, in a panel without an opening animation. Neither a click
 * on the backdrop nor Escape closes it, so the question needs an answer.
 */
import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';

@Component({
  selector: 'app-geofencing-selection-lifecycle',
  imports: [RouterOutlet],
  template: `<ng-template><router-outlet /></ng-template>`,
})
export class GeofencingSelectionLifecycleComponent extends PanelLifecycleBase {
  override readonly animateOnOpen = 'never';
  override closeOnBackdropClick = false;
  override closeOnEsc = false;
}
