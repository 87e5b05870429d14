import { Component } from '@angular/core';
import { RoomTileFrameComponent } from '../../../ui-kit/tiles/room-tile-frame.component';

/** The way to the daily readings on the home screen of a home without rooms. */
@Component({
  selector: 'app-energy-readings-widget',
  imports: [RoomTileFrameComponent],
  template: `
    <app-room-tile-frame prefix="energy-readings-" symbol="energy-readings" i18n-name name="Consumption">
      <span i18n>Energy readings</span>
    </app-room-tile-frame>
  `,
})
export class EnergyReadingsWidgetComponent {}
