import { Directive, computed, input } from '@angular/core';
import { RoomWidgetColors } from './room-color.service';
import { inCelsius } from './temperature-color.service';

/** Paints a tile (`b-widget`) in its temperature colours and lets the rings reach as far as the room is warm. */
@Directive({
  selector: '[appTileColors]',
  host: {
    '[class.is-warm]': 'isWarm()',
    '[style.--tile-from]': 'appTileColors()?.gradient?.from',
    '[style.--tile-to]': 'appTileColors()?.gradient?.to',
    '[style.--tile-base]': 'appTileColors()?.base',
    '[style.--tile-text]': 'appTileColors()?.text',
    '[style.--tile-celsius]': 'celsius()',
  },
})
export class TileColorsDirective {
  readonly appTileColors = input<RoomWidgetColors>();
  /** In the home's unit. */
  readonly tileTemperature = input<number | null>();

  protected readonly isWarm = computed(() => !['transparent', undefined].includes(this.appTileColors()?.base));
  protected readonly celsius = computed(() => {
    const temperature = this.tileTemperature();
    return typeof temperature === 'number' ? inCelsius(temperature) : null;
  });
}
