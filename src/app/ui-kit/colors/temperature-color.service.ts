import { Injectable } from '@angular/core';
import { TemperatureUnit, fahrenheitToCelsius, homeTemperatureUnit } from '../../base/temperature/temperature';
import { HslColor } from './hsl-color';
import { PaletteColorKey, blendPalette, interpolateColor, neighbourStops } from './temperature-palette';

/** A temperature in the home's unit; `valueRaw` is the slider's position before it was rounded to a step. */
export interface ColoredTemperature {
  value?: number | null;
  valueRaw?: number | null;
}

/** The degrees Celsius of a number in the home's unit. */
export const inCelsius = (value: number): number =>
  homeTemperatureUnit() === TemperatureUnit.CELSIUS ? value : fahrenheitToCelsius(value);

/** Turns a temperature into its colours. */
@Injectable({ providedIn: 'root' })
export class TemperatureColorService {
  calculateBaseColor(temperature: ColoredTemperature): HslColor {
    return this.blend(temperature, PaletteColorKey.BaseColor);
  }

  calculateGradientColor(temperature: ColoredTemperature, isWidget = false): HslColor {
    return this.blend(temperature, isWidget ? PaletteColorKey.WidgetGradiantColor : PaletteColorKey.GradiantColor);
  }

  calculateNeonTextColor(temperature: ColoredTemperature): HslColor {
    return this.blend(temperature, PaletteColorKey.NeonColor);
  }

  private blend({ value, valueRaw }: ColoredTemperature, key: PaletteColorKey): HslColor {
    return blendPalette(inCelsius(valueRaw ?? value ?? NaN), key);
  }

  // Nothing uses what follows. It completes what is offered here.

  static readonly getInterpolatedColor = interpolateColor;
  readonly getTemperaturePalettes = (celsius: number) => neighbourStops(celsius);
}
