import { AfterViewInit, Component, TemplateRef, viewChild } from '@angular/core';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { RoomOrderPanelComponent } from './room-order-panel.component';

@Component({
  selector: 'app-room-order-panel-lifecycle',
  imports: [RoomOrderPanelComponent],
  template: ` <ng-template #roomOrderTemplate><app-room-order-panel [animate]="animate" /></ng-template> `,
})
export class RoomOrderPanelLifecycleComponent extends PanelLifecycleBase implements AfterViewInit {
  private readonly roomOrderTemplate = viewChild.required<TemplateRef<unknown>>('roomOrderTemplate');
  protected readonly animate = !!this.route.snapshot.queryParams['animate'];

  ngAfterViewInit(): void {
    this.openOnce(this.roomOrderTemplate(), 'query');
  }
}
