import { Component } from '@angular/core';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { RoomOrderPanelComponent } from './room-order-panel.component';

@Component({
  selector: 'app-room-order-panel-lifecycle',
  imports: [RoomOrderPanelComponent],
  template: ` <ng-template><app-room-order-panel [animate]="animate" /></ng-template> `,
})
export class RoomOrderPanelLifecycleComponent extends PanelLifecycleBase {
  protected readonly animate = !!this.route.snapshot.queryParams['animate'];
}
