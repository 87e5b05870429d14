import { Component, booleanAttribute, computed, input } from '@angular/core';
import { UiTemperature } from '../../base/temperature/temperature';
import { RoomWidgetColors } from '../colors/room-color.service';
import { TileColorsDirective } from '../colors/tile-colors.directive';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';
import { SymbolName } from '../icons/symbol-names';
import { TemperatureDisplayComponent } from '../temperature/temperature-display.component';

/**
 * The face of a room's card: figure or large word, name, and a caption that is projected. Screen readers read it as one
 * phrase, put together from the ids of its pieces.
 */
@Component({
  selector: 'app-room-tile-frame',
  imports: [SvgSymbolDirective, TemperatureDisplayComponent, TileColorsDirective],
  templateUrl: './room-tile-frame.component.html',
  styleUrl: './room-tile-frame.component.css',
})
export class RoomTileFrameComponent {
  /** Hot water that is no room has none. */
  readonly roomId = input<number>();
  readonly name = input('');
  readonly colors = input<RoomWidgetColors>();
  /** Begins every id of this face, such as "heating-on-". */
  readonly prefix = input.required<string>();
  readonly nameId = input('room-name-');
  readonly temperatureId = input('room-temperature-');
  readonly captionId = input('room-caption-');
  readonly temperature = input<UiTemperature>();
  /** Instead of a temperature: another number with one decimal, such as "24.6", and its unit. */
  readonly figure = input<string>();
  readonly unit = input('');
  /** Whether screen readers get the figure, too. */
  readonly readsTemperature = input(true);
  /** How far the rings reach, as the temperature of a room. The figure decides where there is none. */
  readonly warmth = input<number>();
  readonly isHeating = input(false);
  /** A picture in the corner; without a temperature it takes the figure's place. */
  readonly symbol = input<SymbolName>();
  /** Beside a long word there is little room. */
  readonly hasSmallSymbol = input(false);
  /** Instead of a temperature: ON, OFF. */
  readonly value = input<string>();
  /** An off room steps back. */
  readonly isQuiet = input(false, { transform: booleanAttribute });

  protected readonly hasFigure = computed(() => !!(this.temperature() ?? this.figure()));
  protected readonly isSymbolLarge = computed(() => !this.hasFigure() && !this.hasSmallSymbol());
  protected readonly labelledBy = computed(() => {
    const figure = this.hasFigure() && this.readsTemperature() ? [this.temperatureId()] : [];
    const pieces = [this.nameId(), ...figure, this.captionId()];
    return pieces.map((piece) => this.id(piece)).join(' ');
  });

  protected id(piece: string): string {
    return `${this.prefix()}${piece}${this.roomId() ?? ''}`;
  }
}
