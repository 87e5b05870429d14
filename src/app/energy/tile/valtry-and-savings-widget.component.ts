import { Component, input } from '@angular/core';
import { RoomTileFrameComponent } from '../../ui-kit/tiles/room-tile-frame.component';

/** The way to Valtry, or to the savings report in a home where Valtry is not offered. */
@Component({
  selector: 'app-valtry-and-savings-widget',
  imports: [RoomTileFrameComponent],
  template: `
    @if (isValtry()) {
      <app-room-tile-frame prefix="valtry-" symbol="valtry-outline" i18n-name name="Valtry">
        <span i18n>Costs and savings</span>
      </app-room-tile-frame>
    } @else {
      <app-room-tile-frame prefix="savings-" symbol="energy-savings-leaf" i18n-name name="Energy savings">
        <span i18n>Monthly report</span>
      </app-room-tile-frame>
    }
  `,
})
export class ValtryAndSavingsWidgetComponent {
  readonly isValtry = input(false);
}
