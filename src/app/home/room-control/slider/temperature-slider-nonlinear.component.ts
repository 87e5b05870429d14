import { Component } from '@angular/core';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { TemperatureBoundaries } from '../temperature-input.service';
import { SliderScale, nonLinearSliderScale } from './slider-scale';
import { TemperatureSliderV2Component } from './temperature-slider-v2.component';

/** Heating in Celsius. */
@Component({
  selector: 'app-temperature-slider-nonlinear',
  imports: [SvgSymbolDirective],
  templateUrl: './slider.html',
  styleUrl: './slider.css',
})
export class TemperatureSliderNonlinearComponent extends TemperatureSliderV2Component {
  protected override createScale(boundaries: TemperatureBoundaries): SliderScale {
    return nonLinearSliderScale(boundaries);
  }
}
