/*
 * Draws the home tile, whose text names the cost of heat for a home with the skill and advertises
 * Equira to others.
 */
import { Component } from '@angular/core';
import { hasEquiraHpSkill } from '../../../core/equira/equira';
import { whenHome } from '../../../core/home/when-home';
import { RoomTileFrameComponent } from '../../../ui-kit/tiles/room-tile-frame.component';

@Component({
  selector: 'app-equira-hp-widget',
  imports: [RoomTileFrameComponent],
  template: `
    <app-room-tile-frame prefix="equira-" symbol="equira-hp" [name]="name">
      @if (hasSkill()) {
        <span i18n>Cost of heat</span>
      } @else {
        <span i18n>Heat for less</span>
      }
    </app-room-tile-frame>
  `,
})
export class EquiraHpWidgetComponent {
  protected readonly name = 'Equira';
  /**
   * Uses the same predicate as the tariff banner and the menu row.
   */
  protected readonly hasSkill = whenHome(hasEquiraHpSkill);
}
