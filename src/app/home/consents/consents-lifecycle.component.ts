import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';

/** The panel of the consent pages. Only an answer closes it. */
@Component({
  selector: 'app-consents-lifecycle',
  imports: [RouterOutlet],
  template: `<ng-template><router-outlet /></ng-template>`,
})
export class ConsentsLifecycleComponent extends PanelLifecycleBase {
  override readonly animateOnOpen = 'never';

  override closeOnBackdropClick = false;
  override closeOnEsc = false;
}
