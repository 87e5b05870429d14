import { Component } from '@angular/core';
import { TemperatureBoundaries } from '../temperature-input.service';
import { SliderCore } from './slider-core';
import { SliderScale, nonLinearScale } from './slider-scale';

/** Heating in Celsius. */
@Component({
  selector: 'app-temperature-slider-nonlinear',
  templateUrl: './slider.html',
  styleUrl: './slider.css',
})
export class TemperatureSliderNonlinearComponent extends SliderCore {
  protected override createScale(boundaries: TemperatureBoundaries): SliderScale {
    return nonLinearScale(boundaries);
  }
}
