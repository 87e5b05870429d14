/*
 * Checks how page paths, locales and addresses are read, with the test page's own location as the
 * base.
 */
import { Language, languageFromLocale, languageFromPath } from './languages';
import { currentAppPath, ownAddress } from './paths';

it.each([
  ['/en', '/', Language.en],
  ['/de', '/', Language.en],
  ['/de/main/home', '/main/home', Language.de],
  ['/pt/main', '/main', Language.en],
  ['/archive/v3/fr/web-view/home', '/web-view/home', Language.fr],
  ['/', '/', Language.en],
])('reads the page path %s', (path, appPath, language) => {
  history.replaceState(null, '', path);
  expect(currentAppPath()).toBe(appPath);
  expect(languageFromPath()).toBe(language);
});

it('takes the language of a locale', () => {
  expect([languageFromLocale('de-AT'), languageFromLocale(undefined), languageFromLocale('sv-SE')]).toEqual([
    Language.de,
    Language.en,
    Language.en,
  ]);
});

it('accepts addresses of this application only', () => {
  expect(ownAddress('/main/home?a=1')).toBe('/main/home?a=1');
  // The URL parser drops the "." and leaves the path "//evil.example" on our own origin; its
  // leading slashes are then reduced to one.
  expect(ownAddress('/.//evil.example')).toBe('/evil.example');
  // The first three resolve to another origin, and a javascript address has the origin "null".
  for (const foreign of ['https://evil.example/', '//evil.example', '/\\evil.example', 'javascript:alert(1)'])
    expect(ownAddress(foreign)).toBeUndefined();
});
