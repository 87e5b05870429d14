/*
 * Picks the colours of a room from what it is doing. A room is first reduced to a small state,
 * then one private method chooses between fixed palettes and the colours that depend on
 * temperature. Panels receive colours that can still be blended, whereas tiles receive finished
 * CSS text that follows the theme. A room where nothing heats or cools gets the palette for off on
 * a panel, but a plain card as a tile.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { ColorThemeService } from '../theme/color-theme.service';
import { HslColor } from './hsl-color';
import { StateColor } from './state-color';
import { ColoredTemperature, TemperatureColorService } from './temperature-color.service';
import { PaletteColorKey, TemperaturePalette, temperaturePalettes } from './temperature-palette';

export type ColoredRoomType = 'HEATING' | 'HOT_WATER' | 'AIR_CONDITIONING';

export interface RoomColorState {
  isOffline?: boolean;
  /**
   * Never set when the state is taken from a room, so only a caller that builds its own state can
   * ask for the standby colours.
   */
  isInStandby?: boolean;
  isWindowOpen?: boolean;
  setting?: {
    power?: 'ON' | 'OFF';
    temperature?: ColoredTemperature | null;
    isBoost?: boolean;
    /** Of air conditioning: only "HEAT" warms. */
    mode?: string;
  };
}

/** What of a room decides its colour. */
export interface ColoredRoom {
  type: ColoredRoomType;
  setting?: RoomColorState['setting'];
  link?: { state: string };
  openWindow?: unknown;
}

/** CSS colours of a tile. `gradient` and `base` are transparent where the tile is a plain card. */
export interface RoomWidgetColors {
  base: string;
  gradient: { from: string; to: string };
  icon: string;
  text: string;
}

/**
 * Hot water and boost are found by their position in the list, so inserting or reordering entries
 * there changes these colours.
 */
const HOT_WATER = temperaturePalettes[5].palette;
const BOOST = temperaturePalettes[6].palette;

/**
 * These three palettes have the same keys as those by temperature, so that one lookup by key works
 * for each.
 */
const OFF: TemperaturePalette = {
  baseColor: StateColor.offLight,
  gradiantColor: StateColor.offLighter,
  widgetGradiantColor: StateColor.offLight,
  neonColor: StateColor.offNeon,
};
const STANDBY: TemperaturePalette = {
  baseColor: StateColor.standby,
  gradiantColor: StateColor.standbyLight,
  widgetGradiantColor: StateColor.standby,
  neonColor: StateColor.coldestNeon,
};
const COOLING: TemperaturePalette = {
  baseColor: StateColor.cooling,
  gradiantColor: StateColor.coolingLight,
  widgetGradiantColor: StateColor.coolingLight,
  neonColor: StateColor.coolingLight,
};

const PLAIN_CARD: RoomWidgetColors = {
  base: 'transparent',
  gradient: { from: 'transparent', to: 'transparent' },
  icon: 'var(--color-text-secondary)',
  text: 'var(--color-text-primary)',
};

/** Nothing heats or cools here, so nothing has a colour. */
const isQuiet = ({ isOffline, isWindowOpen, setting }: RoomColorState): boolean =>
  !!isOffline || !!isWindowOpen || setting?.power === 'OFF';

/** The colours of rooms, and of everything else that heats or cools. */
@Injectable({ providedIn: 'root' })
export class RoomColorService {
  private readonly temperatureColors = inject(TemperatureColorService);
  private readonly colorTheme = inject(ColorThemeService);

  extractRoomColorState({ setting, link, openWindow }: ColoredRoom): RoomColorState {
    // Only "OFFLINE" counts as offline; a room without a link is treated as reachable. Whatever is
    // truthy in `openWindow` means an open window.
    return { isOffline: link?.state === 'OFFLINE', isInStandby: false, isWindowOpen: !!openWindow, setting };
  }

  /** Follows the colour theme. */
  calculateWidgetBaseAndGradientColor(state: RoomColorState, type: ColoredRoomType): Observable<RoomWidgetColors> {
    // The state is fixed at the time of the call and only the theme is followed, so a changed room
    // needs a new call.
    return this.colorTheme.isDark$.pipe(map((isDark) => this.widgetColors(state, type, isDark)));
  }

  /** A control panel runs from `top` to `bottom`; in the dark it glows in `neon`. */
  panelColors(
    room: ColoredRoom,
    state = this.extractRoomColorState(room),
  ): { top: HslColor; bottom: HslColor; neon: HslColor } {
    return {
      top: this.calculateGradientColor(room.type, state),
      bottom: this.calculateBaseColor(room.type, state),
      neon: this.color(room.type, state, PaletteColorKey.NeonColor),
    };
  }

  calculateBaseColor(type: ColoredRoomType, state: RoomColorState): HslColor {
    return this.color(type, state, PaletteColorKey.BaseColor);
  }

  calculateGradientColor(type: ColoredRoomType, state: RoomColorState): HslColor {
    return this.color(type, state, PaletteColorKey.GradiantColor);
  }

  private widgetColors(state: RoomColorState, type: ColoredRoomType, isDark: boolean): RoomWidgetColors {
    // Comes before the palettes, since `color` would return the grey of a room that is off and the
    // tile would not be a plain card.
    if (isQuiet(state)) return PLAIN_CARD;
    const base = this.color(type, state, PaletteColorKey.BaseColor);
    const gradient = this.color(type, state, PaletteColorKey.WidgetGradiantColor);
    // On a light theme the text has one ink colour whatever the temperature; in the dark it takes
    // the neon colour of the state.
    const text = isDark ? this.color(type, state, PaletteColorKey.NeonColor).toHSLString() : 'var(--color-ink)';
    // Undefined leaves the base opaque on a light theme. In the dark the colours are thin layers,
    // 0.25 for the base and 0.16 to 0.1 for the gradient.
    return {
      base: base.toHSLString(isDark ? 0.25 : undefined),
      gradient: { from: gradient.toHSLString(isDark ? 0.16 : 0.8), to: gradient.toHSLString(isDark ? 0.1 : 0.5) },
      icon: text,
      text,
    };
  }

  /**
   * The order of the checks is the rule. Quiet beats standby, and standby beats boost; boost beats
   * the type, so a cooling unit in boost has the boost colours. Hot water has one palette whatever
   * its temperature. Air conditioning without a mode counts as cooling. What remains is coloured
   * by temperature, and a missing temperature is passed on as an empty one.
   */
  private color(type: ColoredRoomType, state: RoomColorState, key: PaletteColorKey): HslColor {
    const { setting } = state;
    if (isQuiet(state)) return OFF[key];
    if (state.isInStandby) return STANDBY[key];
    if (setting?.isBoost) return BOOST[key];
    if (type === 'HOT_WATER') return HOT_WATER[key];
    if (type === 'AIR_CONDITIONING' && setting?.mode !== 'HEAT') return COOLING[key];
    return this.heating(setting?.temperature ?? {}, key);
  }

  private heating(temperature: ColoredTemperature, key: PaletteColorKey): HslColor {
    switch (key) {
      case PaletteColorKey.BaseColor:
        return this.temperatureColors.calculateBaseColor(temperature);
      case PaletteColorKey.NeonColor:
        return this.temperatureColors.calculateNeonTextColor(temperature);
      // Both gradient keys end here; the flag tells the one for tiles from the one for panels.
      default:
        return this.temperatureColors.calculateGradientColor(temperature, key === PaletteColorKey.WidgetGradiantColor);
    }
  }

  // Nothing uses what follows. It completes what is offered here.

  calculateBaseColorFromRoom(room: ColoredRoom): HslColor {
    return this.calculateBaseColor(room.type, this.extractRoomColorState(room));
  }

  calculateGradientColorFromRoom(room: ColoredRoom): HslColor {
    return this.calculateGradientColor(room.type, this.extractRoomColorState(room));
  }

  /**
   * Takes a state instead of a room, for hot water that is not described as one. Off, standby and
   * boost still come before the hot water palette.
   */
  calculateHotWaterRoomBaseColor(state: RoomColorState): HslColor {
    return this.calculateBaseColor('HOT_WATER', state);
  }

  calculateHotWaterRoomGradientColor(state: RoomColorState): HslColor {
    return this.calculateGradientColor('HOT_WATER', state);
  }
}
