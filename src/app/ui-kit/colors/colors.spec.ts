/*
 * Pins down the colour rules from the bottom up: blending of single colours, then colours by
 * temperature, then the choice for a whole room. The expected values are exact palette results, so
 * a change to a palette shows here. The services come from the test injector, while the
 * temperature unit and the theme are switched by the tests themselves.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { TemperatureUnit, setHomeTemperatureUnit } from '../../base/temperature/temperature';
import { ColorThemeService } from '../theme/color-theme.service';
import { HslColor } from './hsl-color';
import { RoomColorService } from './room-color.service';
import { TemperatureColorService } from './temperature-color.service';

/**
 * Blending leaves long fractions, so two decimals are compared.
 */
const rounded = ({ hue, saturation, lightness }: HslColor) =>
  [hue, saturation, lightness].map((value) => Math.round(value * 100) / 100);

describe('HslColor', () => {
  it.each([
    [40, 30, -10],
    [27, 360, -27],
    [360, 10, 10],
    [10, 190, -180],
    [190, 10, -180],
  ])('turns from %d to %d the shorter way', (from, to, turn) => {
    // The colour it is called on plays no part. Exactly half a turn comes out as -180 in both
    // directions.
    expect(new HslColor(0, 0, 0).shortestAngleDistance(from, to)).toBe(turn);
  });

  it('writes numbers as they are, and an opacity of 0', () => {
    const color = new HslColor(175.5, 49.5, 40.5);
    expect(color.toHSLString()).toBe('hsl(175.5, 49.5%, 40.5%)');
    expect(color.toHSLString(0.8)).toBe('hsla(175.5, 49.5%, 40.5%, 0.8)');
    expect(color.toHSLString(0)).toBe('hsla(175.5, 49.5%, 40.5%, 0)');
    // From 360 to 10 the shorter way is 10 onwards, and half of it gives 365, which is not brought
    // back to 5.
    expect(new HslColor(360, 100, 55).lerpToColor(new HslColor(10, 100, 55), 0.5).hue).toBe(365);
  });
});

describe('TemperatureColorService', () => {
  const colors = () => TestBed.inject(TemperatureColorService);
  // The unit is set outside the test injector, so it would carry over into the next test.
  afterEach(() => setHomeTemperatureUnit(TemperatureUnit.CELSIUS));

  // Below 5 the colour stays that of 5. Between 18.7 and 18.75 the hue jumps from about 155 to 40
  // instead of passing through the hues between. Without a value the colour is that of 30.
  it.each([
    [4, [182, 53, 40], [182, 65, 64]],
    [5, [182, 53, 40], [182, 65, 64]],
    [8, [175.5, 49.5, 40.5], [175.5, 82.5, 64.5]],
    [18.7, [155.09, 57.92, 44.97], [156.08, 100, 65]],
    [18.75, [40, 100, 50], [46, 100, 60]],
    [23.5, [25, 100, 50], [31.5, 100, 57.5]],
    [27.5, [15, 100, 50], [13.5, 100, 55]],
    [30, [10, 100, 50], [360, 100, 55]],
    [undefined, [10, 100, 50], [360, 100, 55]],
  ])('colours %s °C', (value, base, neon) => {
    expect(rounded(colors().calculateBaseColor({ value }))).toEqual(base);
    expect(rounded(colors().calculateNeonTextColor({ value }))).toEqual(neon);
  });

  it('has one gradient for panels and one for tiles', () => {
    expect(rounded(colors().calculateGradientColor({ value: 8 }))).toEqual([162, 52, 43]);
    expect(rounded(colors().calculateGradientColor({ value: 8 }, true))).toEqual([175.5, 36, 58.5]);
  });

  it('prefers the position of the slider and reads the unit of the home', () => {
    // The raw value 5 wins over 30 and gives the hue of 5 degrees.
    expect(colors().calculateBaseColor({ value: 30, valueRaw: 5 }).hue).toBe(182);
    setHomeTemperatureUnit(TemperatureUnit.FAHRENHEIT);
    // 68 °F is 20 °C, so the hue lies between the 40 of 18.75 and the 25 of 23.5.
    expect(colors().calculateBaseColor({ value: 68 }).hue).toBeCloseTo(36.15, 2);
  });
});

describe('RoomColorService', () => {
  const heating = { setting: { power: 'ON', temperature: { value: 25 } } } as const;

  it('colours tiles by the theme, and leaves them plain where nothing heats', async () => {
    const colors = TestBed.inject(RoomColorService);
    const theme = TestBed.inject(ColorThemeService);
    theme.setMode('light');
    // Only the first value is taken, so the mode has to be set before this call.
    expect(await firstValueFrom(colors.calculateWidgetBaseAndGradientColor(heating, 'HEATING'))).toEqual({
      base: 'hsl(20, 100%, 50%)',
      gradient: { from: 'hsla(20, 100%, 65%, 0.8)', to: 'hsla(20, 100%, 65%, 0.5)' },
      icon: 'var(--color-ink)',
      text: 'var(--color-ink)',
    });
    theme.setMode('dark');
    expect(await firstValueFrom(colors.calculateWidgetBaseAndGradientColor(heating, 'HEATING'))).toMatchObject({
      base: 'hsla(20, 100%, 50%, 0.25)',
      text: 'hsl(27, 100%, 55%)',
    });
    // The heating temperature is still there in the offline state, yet the tile must be plain.
    for (const state of [{ ...heating, isOffline: true }, { setting: { power: 'OFF' } as const }]) {
      const plain = await firstValueFrom(colors.calculateWidgetBaseAndGradientColor(state, 'HEATING'));
      expect(plain.base).toBe('transparent');
    }
  });

  it('colours panels by what the room does', () => {
    const colors = TestBed.inject(RoomColorService);
    const room = { type: 'HEATING', link: { state: 'ONLINE' }, ...heating } as const;
    expect(colors.calculateBaseColorFromRoom(room).hue).toBe(20);
    expect(colors.calculateGradientColorFromRoom(room).hue).toBe(30);
    // An empty object already counts as an open window, and the room takes the grey of one that is
    // off.
    expect(colors.calculateBaseColorFromRoom({ ...room, openWindow: {} }).saturation).toBe(15);
    expect(colors.calculateBaseColor('AIR_CONDITIONING', { setting: { power: 'ON', mode: 'COOL' } }).hue).toBe(205);
    // Neither cooling nor boost needs a temperature to have a colour.
    expect(colors.calculateBaseColor('HEATING', { setting: { power: 'ON', isBoost: true } }).hue).toBe(10);
  });
});
