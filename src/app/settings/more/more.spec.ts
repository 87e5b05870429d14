/*
 * Checks three helpers of the account pages: the swap of the language in an address, the copying
 * of stored choices from one e-mail address to another, and the detection of rapid clicks.
 */
import { Subject } from 'rxjs';
import { Language } from '../../base/languages';
import { persistedStorage } from '../../base/persisted-storage';
import { copyStoredChoices } from './copy-stored-choices';
import { inLanguage } from './in-language';
import { rapidClicks } from './rapid-clicks';

it.each([
  ['/en/main/more/language?from=/en/#en', '/fr/main/more/language?from=/en/#en'],
  ['/archive/v1/en/web-view/more/language', '/archive/v1/fr/web-view/more/language'],
  ['/archive/v12/de/main/more', '/archive/v12/fr/main/more'],
])('%s is %s in French', (address, french) => {
  expect(inLanguage(address, Language.fr)).toBe(french);
});

it("a new address gets the choices of the former one, and nobody else's", () => {
  const others = { 'a@b.co.uk.analyticsConsentGranted': false, '7/aa@b.co/tip': '2', colorTheme: 'dark' };
  const of = (email: string) => ({ [`${email}.analyticsConsentGranted`]: true, [`7/${email}/hint`]: '1' });
  // The new address already holds a refusal, which the copied consent has to overwrite.
  persistedStorage.set({ ...others, ...of('a@b.co'), 'n@b.co.analyticsConsentGranted': false });
  copyStoredChoices('a@b.co', 'n@b.co');
  expect(persistedStorage.get()).toEqual({ ...others, ...of('a@b.co'), ...of('n@b.co') });
  persistedStorage.remove();
});

it.each([
  [
    [0, 400, 800, 1200, 1999, 2300, 4000],
    [1999, 2300],
  ],
  [[0, 500, 1000, 1500, 2000], []],
  [[0, 1, 2, 3], []],
])('clicks at %o are rapid at %o', (times, expected) => {
  const clicks = new Subject<void>();
  const rapid: number[] = [];
  clicks.pipe(rapidClicks(5, 2000)).subscribe((window) => rapid.push(window[4]));
  const now = vi.spyOn(Date, 'now');
  for (const time of times) {
    now.mockReturnValue(time);
    clicks.next();
  }
  now.mockRestore();
  // Completing flushes the unfilled buffers, which must not count as rapid: four clicks within 3
  // ms still give nothing.
  clicks.complete();
  expect(rapid).toEqual(expected);
});
