import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';

/** Opens the panel in which hot water and its schedule are shown. */
@Component({
  selector: 'app-dhw-panel-lifecycle',
  imports: [RouterOutlet],
  template: '<ng-template><router-outlet /></ng-template>',
})
export class DhwPanelLifecycleComponent extends PanelLifecycleBase {}
