import { HslColor } from './hsl-color';
import { StateColor } from './state-color';

export enum PaletteColorKey {
  BaseColor = 'baseColor',
  GradiantColor = 'gradiantColor',
  WidgetGradiantColor = 'widgetGradiantColor',
  NeonColor = 'neonColor',
}

export type TemperaturePalette = Readonly<Record<PaletteColorKey, HslColor>>;

export interface TemperaturePaletteStop {
  targetTemperature: number;
  palette: TemperaturePalette;
}

const stop = (
  targetTemperature: number,
  baseColor: HslColor,
  gradiantColor: HslColor,
  widgetGradiantColor: HslColor,
  neonColor: HslColor,
): TemperaturePaletteStop => ({
  targetTemperature,
  palette: { baseColor, gradiantColor, widgetGradiantColor, neonColor },
});

const c = StateColor;

/** Two stops share 18.75 °C: there the green of cool rooms jumps to the yellow of warm ones. */
export const temperaturePalettes: readonly TemperaturePaletteStop[] = [
  stop(5, c.coldest, c.cool, c.coldestLight, c.coldestNeon),
  stop(11, c.cool, c.fresh, c.coolLight, c.coolNeon),
  stop(18.75, c.fresh, c.freshGradient, c.freshLight, c.freshNeon),
  stop(18.75, c.mild, c.mildGradient, c.mildLight, c.mildNeon),
  stop(22, c.warm, c.mild, c.warmLight, c.warmNeon),
  stop(25, c.hot, c.warm, c.hotLight, c.hotNeon),
  stop(30, c.hottest, c.hot, c.hottestLight, c.hottestNeon),
];

type PositionOf = (stop: TemperaturePaletteStop) => number;
const byTemperature: PositionOf = ({ targetTemperature }) => targetTemperature;

/** The stops on both sides of a position. Below the first stop, and from the last one on, both are that stop. */
export function neighbourStops(
  at: number,
  position: PositionOf = byTemperature,
): { low: TemperaturePaletteStop; high: TemperaturePaletteStop } {
  const above = temperaturePalettes.findIndex((stop) => position(stop) > at);
  const high = temperaturePalettes.at(above)!;
  return { low: above > 0 ? temperaturePalettes[above - 1] : high, high };
}

export function interpolateColor(
  at: number,
  [low, high]: readonly [number, number],
  lowColor: HslColor,
  highColor: HslColor,
): HslColor {
  return lowColor.lerpToColor(highColor, low === high ? 1 : (at - low) / (high - low));
}

/** The colour at a position: in °C, or on any other scale that `position` puts the stops on. */
export function blendPalette(at: number, key: PaletteColorKey, position: PositionOf = byTemperature): HslColor {
  const { low, high } = neighbourStops(at, position);
  return interpolateColor(at, [position(low), position(high)], low.palette[key], high.palette[key]);
}
