/*
 * Turns a hot-water state and its set-point into colours for the panels and for the home screen's
 * tile. A set-point becomes a fraction of the water's own range and is blended on the palette of
 * the rooms, whose stops are brought to the same scale of 0 to 1. Where there is no set-point to
 * go by, fixed state colours take over. The functions keep nothing between calls: theme, set-point
 * and limits come from the caller.
 */
import { CondensedDhwUiState } from '../../core/hot-water/hot-water';
import { HslColor } from '../../ui-kit/colors/hsl-color';
import { StateColor } from '../../ui-kit/colors/state-color';
import { PaletteColorKey, TemperaturePaletteStop, blendPalette } from '../../ui-kit/colors/temperature-palette';
import { PanelColors } from '../room-control/control-panel-frame.component';

/** Where no water is heated. */
export const QUIET_COLORS: PanelColors = {
  top: StateColor.offLight,
  bottom: StateColor.off,
  neon: StateColor.offNeon,
};

/** The scale of room temperatures on which the palette's stops stand. */
const ROOM_MIN = 5;
const ROOM_RANGE = 25;
/**
 * Stops at 5 and 30 become 0 and 1. One at 17.5 becomes 0.5, the place of water at 50 in a range
 * of 40 to 60.
 */
const fractionOf = ({ targetTemperature }: TemperaturePaletteStop): number =>
  (targetTemperature - ROOM_MIN) / ROOM_RANGE;

/** Water takes the colours of rooms, spread over its own range. */
export const getDhwPaletteColor = (value: number, min: number, max: number, key: PaletteColorKey): HslColor =>
  blendPalette((value - min) / (max - min), key, fractionOf);

type Setpoint = number | undefined;

const withAlpha = (color: HslColor, isDark: boolean, dark: number, light?: number): string =>
  color.toHSLString(isDark ? dark : light);

/** The ground of the home screen's tile. */
export function getDhwWidgetColors(
  state: CondensedDhwUiState | undefined,
  isDark: boolean,
  setpoint: Setpoint,
  min: number,
  max: number,
): { from: string; to: string; base: string } {
  // A set-point of 0 counts as none, as undefined does, and gets the fixed colours below.
  if (state === 'ON' && setpoint) {
    const gradient = getDhwPaletteColor(setpoint, min, max, PaletteColorKey.WidgetGradiantColor);
    return {
      from: withAlpha(gradient, isDark, 0.16, 0.8),
      to: withAlpha(gradient, isDark, 0.1, 0.5),
      base: withAlpha(getDhwPaletteColor(setpoint, min, max, PaletteColorKey.BaseColor), isDark, 0.25),
    };
  }
  const [light, base] =
    state === 'ON'
      ? [StateColor.hotLight, StateColor.hot]
      : state === 'BOOST'
        ? [StateColor.hottestLight, StateColor.hottest]
        : [StateColor.offLighter, StateColor.off];
  // Used for both ends of the gradient, so without a set-point the tile has an even ground.
  const ground = withAlpha(light, isDark, 0.16, 0.8);
  return { from: ground, to: ground, base: withAlpha(base, isDark, 0.16, 0.8) };
}

/** What stands on the tile: ink by day, light by night. */
export function getDhwWidgetIconColor(
  state: CondensedDhwUiState | undefined,
  isDark: boolean,
  setpoint: Setpoint,
  min: number,
  max: number,
): string {
  if (!isDark) return 'var(--color-ink)';
  if (state === 'BOOST') return StateColor.hottestNeon.toHSLString();
  // An undefined state is dimmed like OFF.
  if (state !== 'ON') return StateColor.offNeon.toHSLString();
  const color = setpoint ? getDhwPaletteColor(setpoint, min, max, PaletteColorKey.NeonColor) : StateColor.hotNeon;
  return color.toHSLString();
}
