/*
 * Checks the temperature display in the DOM, and the date and product name helpers as plain
 * functions. The display cases go through `show`, which creates the component and returns a `set`
 * for later inputs, so one instance can be watched across changes.
 */
import { TestBed } from '@angular/core/testing';
import { setDateLocale } from '../../base/time/date-settings';
import { dayDate } from './day-date';
import { productName } from './product-name';
import { TemperatureDisplayComponent } from './temperature-display.component';

describe('app-temperature-display', () => {
  // The first inputs are set before anything is awaited, so `ngOnInit` already sees the first
  // temperature when it decides about decimals.
  async function show(inputs: Record<string, unknown>) {
    const fixture = TestBed.createComponent(TemperatureDisplayComponent);
    const set = async (changes: Record<string, unknown>) => {
      for (const [name, value] of Object.entries(changes)) fixture.componentRef.setInput(name, value);
      await fixture.whenStable();
    };
    await set(inputs);
    const element = fixture.nativeElement as HTMLElement;
    return { set, element, text: () => element.textContent.trim(), available: fixture.componentInstance.available };
  }

  it('shows the value with its degree sign, and a dash without a value', async () => {
    const display = await show({ temperature: { value: 21.5, precision: 0.5 } });
    expect(display.text()).toBe('21.5°');
    await display.set({ temperature: null });
    expect(display.text()).toBe('–');
    expect(display.available()).toBe(false);
  });

  it('keeps the layout of its first temperature', async () => {
    // The first degree sign is the hidden one that centres the digits; `textContent` includes it.
    const whole = await show({ temperature: { value: 21, precision: 1 }, showBigDecimals: true, reCentered: true });
    expect(whole.text()).toBe('°21°');
    // The decimal appears, but the centring sign stays and the decimals do not become big, because
    // that choice was made with the whole number.
    await whole.set({ temperature: { value: 20.5, precision: 0.1 } });
    expect(whole.text()).toBe('°20.5°');
    expect(whole.element.querySelector('.b-temperature--big-decimals')).toBeNull();

    const decimal = await show({
      temperature: { value: 21, precision: 0.1 },
      showBigDecimals: true,
      reCentered: true,
    });
    expect(decimal.text()).toBe('21.0°');
    expect(decimal.element.querySelector('.b-temperature--big-decimals .b-temperature__symbol')).not.toBeNull();
  });
});

// German turns "MMMM D, Y" into "D. MMMM, Y". "DD.MM.YY" names no month before a day, so it passes
// unchanged.
it.each([
  ['/en/home', 'MMM D, Y', 'Mar 5, 2025'],
  ['/de/home', 'MMMM D, Y', '5. März, 2025'],
  ['/nl/home', 'MMMM D', '5 maart'],
  ['/de/home', 'DD.MM.YY', '05.03.25'],
])('dayDate puts the day where the language does: %s, %s', (path, format, text) => {
  // The language is read from the path, so the path has to be in place before the locale is set.
  history.replaceState(null, '', path);
  setDateLocale();
  expect(dayDate('2025-03-05', format)).toBe(text);
});

it('productName reads the device family', () => {
  expect(productName('DX1187402651')).toBe('Quonel');
  expect(new Set(['VB1', 'QZ1', 'KD1'].map(productName)).size).toBe(1);
  // Neither prefix is in the table, so both get the fallback name.
  expect(productName('?')).toBe(productName('XU20'));
});
