import { Component, booleanAttribute, input } from '@angular/core';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { TemperatureBoundaries } from '../temperature-input.service';
import { SliderCore } from './slider-core';
import { SliderScale, linearScale } from './slider-scale';

/** Everything but heating in Celsius. As a switcher it has two positions, on above and off below. */
@Component({
  selector: 'app-temperature-slider-v2',
  imports: [SvgSymbolDirective],
  templateUrl: './slider.html',
  styleUrls: ['./slider.css', './switcher.css'],
  host: { '[class.is-switcher]': 'asSwitcher()', '[class.is-unset]': 'isInUnsetState()' },
})
export class TemperatureSliderV2Component extends SliderCore {
  readonly asSwitcher = input(false, { transform: booleanAttribute });
  /** Nothing has been chosen yet. */
  readonly isInUnsetState = input(false);

  protected readonly on = $localize`:Hot water:On`;

  protected override createScale(boundaries: TemperatureBoundaries): SliderScale {
    return linearScale(boundaries);
  }
}
