import { Component, computed, input } from '@angular/core';
import { AirComfortRoomMessage, RoomComfort } from '../../core/air-comfort/air-comfort';
import { Room } from '../../core/rooms/room';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { HumidityComponent } from '../../ui-kit/temperature/humidity.component';
import { TemperatureDisplayComponent } from '../../ui-kit/temperature/temperature-display.component';
import { AirComfortMessageComponent } from './air-comfort-message.component';
import { ComfortLevel, comfortCard } from './comfort';

/** How one room feels, as a word and as a point between warm and cold, dry and humid. */
@Component({
  selector: 'app-room-comfort',
  imports: [AirComfortMessageComponent, HumidityComponent, SvgSymbolDirective, TemperatureDisplayComponent],
  templateUrl: './room-comfort.component.html',
  styleUrl: './room-comfort.component.css',
  host: {
    role: 'group',
    '[class]': "'b-card--' + card().backgroundColorClass",
    '[attr.aria-labelledby]': "'room-name-' + roomId() + ' thermal-comfort-' + roomId()",
  },
})
export class RoomComfortComponent {
  readonly room = input.required<Room>();
  readonly roomComfort = input<RoomComfort>();
  readonly airComfortMessage = input<AirComfortRoomMessage>();

  protected readonly roomId = computed(() => this.room().id);
  protected readonly card = computed(() => comfortCard(this.room(), this.roomComfort()));
  protected readonly labels: Record<ComfortLevel, string> = {
    COMFY: $localize`:Air comfort|:Comfortable`,
    WARM: $localize`:Air comfort|:Warm`,
    COLD: $localize`:Air comfort|:Cold`,
    DRY: $localize`:Air comfort|:Dry`,
    HUMID: $localize`:Air comfort|:Humid`,
  };
}
