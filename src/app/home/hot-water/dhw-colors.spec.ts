/*
 * Pins the ends of the hot-water palette and its jump from green to yellow, on a range of 0 to 100
 * where value and percentage coincide.
 */
import { PaletteColorKey } from '../../ui-kit/colors/temperature-palette';
import { getDhwPaletteColor } from './dhw-colors';

it.each([
  { at: -10, hue: 182, name: 'below the range: the coldest' },
  { at: 54.9, hue: 155, name: 'green to the end of its band' },
  { at: 55, hue: 40, name: 'yellow from there' },
  { at: 100, hue: 10, name: 'the hottest' },
])('$at per cent of the range: $name', ({ at, hue }) => {
  expect(getDhwPaletteColor(at, 0, 100, PaletteColorKey.BaseColor).hue).toBeCloseTo(hue, 0);
});

it('has a colour for a range without extent', () => {
  // (50 - 50) / (50 - 50) is NaN, and it still has to give the hottest hue.
  expect(getDhwPaletteColor(50, 50, 50, PaletteColorKey.BaseColor).hue).toBe(10);
});
