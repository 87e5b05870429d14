import { readFileSync } from 'node:fs';
import { runInNewContext } from 'node:vm';
import { expect, test } from './support.ts';

const script = readFileSync('src/page/browser-support.js', 'utf8');
const DAY = 86_400_000;

/** Runs the check as a page of this browser would, and gives what it tells the user. */
function check(agent: string, { language = 'en', stored = new Map<string, string>(), documentMode = 0 } = {}) {
  const said: string[] = [];
  runInNewContext(script, {
    navigator: { userAgent: agent, languages: [language] },
    document: { documentMode },
    window: {
      gtag: () => undefined,
      localStorage: {
        getItem: (key: string) => stored.get(key) ?? null,
        setItem: (key: string, value: string) => stored.set(key, value),
        removeItem: (key: string) => stored.delete(key),
      },
    },
    setTimeout: (task: () => void) => task(),
    alert: (text: string) => said.push(text),
  });
  return said.join();
}

const safari = (version: string) =>
  `Mozilla/5.0 (iPhone; CPU iPhone OS 15_6 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/${version} Mobile/15E148 Safari/604.1`;
const chrome = (version: number, more = '') =>
  `Mozilla/5.0 (X11; Linux x64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/${version}.0.0.0 Safari/537.36${more}`;

for (const [agent, told] of [
  [safari('15.6'), 'Safari 15'],
  [safari('16.0'), ''],
  [chrome(106), 'Chrome 106'],
  [chrome(107), ''],
  [chrome(90, ' OPR/76.0'), ''],
  [chrome(64, ' Edge/17.17134'), ''],
  ['Mozilla/5.0 (Macintosh; rv:60.0) Gecko/20100101 Firefox/60.0', ''],
])
  test(`${agent} is ${told ? 'too old' : 'good enough'}`, () => {
    expect(check(agent).split('\n')[1] ?? '').toBe(told);
  });

test('an old Internet Explorer is told in the language of the user', () => {
  const agent = 'Mozilla/5.0 (Windows NT 10.0; Trident/7.0; rv:11.0) like Gecko';
  expect(check(agent, { documentMode: 11, language: 'de-AT' })).toMatch(/^Leider.*\nIE 11\n/);
  expect(check(agent, { documentMode: 11, language: 'sv-SE' })).toMatch(/^Unfortunately/);
});

test('an old browser hears of it once a day, until it is updated', () => {
  const stored = new Map<string, string>();
  expect(check(chrome(106), { stored })).not.toBe('');
  expect(stored.get('unsupportedBrowser')).toBe('Chrome:106');
  expect(check(chrome(106), { stored })).toBe('');
  stored.set('showUnsupportedBrowserMessage', String(Date.now() - DAY - 1000));
  expect(check(chrome(106), { stored })).not.toBe('');
  check(chrome(107), { stored });
  expect([...stored.keys()]).toEqual(['unsupportedBrowser']);
});

test.describe('the first visit of an old browser', () => {
  test.use({ userAgent: chrome(106) });

  test('is reported', async ({ home, simulator }) => {
    await home();
    const reports = async () =>
      (await simulator.requests('POST /log/event')).map(({ body }) => (body as { msg: string }).msg);
    await expect.poll(reports).toContain('Warning: Unsupported browser: Chrome:106');
  });
});
