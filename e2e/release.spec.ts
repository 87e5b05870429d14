import { globSync, mkdirSync, mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { basename, join } from 'node:path';
import { UNNAMED, contentHash, nameRelease } from '../scripts/name-release.ts';
import { configuration } from '../simulator/page/configuration.ts';
import { expect, test } from './support.ts';

const DIST = 'dist/kivo/browser';

/** Names a small build, and gives its files by their names. */
function named(screen: string): Record<string, string> {
  const folder = mkdtempSync(join(tmpdir(), 'release-'));
  mkdirSync(join(folder, 'en'));
  const files = {
    [`main-${UNNAMED}.js`]: `import('./chunk-screen-${UNNAMED}.js')`,
    [`chunk-screen-${UNNAMED}.js`]: `import './main-${UNNAMED}.js'; ${screen}`,
    'index.html': `<script src="main-${UNNAMED}.js">`,
  };
  for (const [name, text] of Object.entries(files)) writeFileSync(join(folder, 'en', name), text);
  nameRelease(folder);
  return Object.fromEntries(globSync(`${folder}/en/*`).map((file) => [basename(file), readFileSync(file, 'utf8')]));
}

test('a script never has the name of another content, and keeps its name when nothing has changed', () => {
  const [first, again, other] = ['a()', 'a()', 'b()'].map(named);
  expect(again).toEqual(first);
  expect(Object.keys(first).filter((name) => name in other)).toEqual(['index.html']);
  const [main, screen] = ['main', 'chunk'].map((start) => Object.keys(first).find((name) => name.startsWith(start))!);
  expect(first).toEqual({
    [main]: `import('./${screen}')`,
    [screen]: `import './${main}'; a()`,
    'index.html': `<script src="${main}">`,
  });
});

test('the names in the build were given last, and no compressed file hides a configuration of the hosting', () => {
  const [, release] = /main-([\w-]+)\.js/.exec(readFileSync(join(DIST, 'en/index.html'), 'utf8'))!;
  const unnamed = (text: string): string => text.replaceAll(release, UNNAMED);
  const scripts = globSync('*/{main,chunk}-*.js', { cwd: DIST });
  const contents = scripts.map((name) => [unnamed(name), unnamed(readFileSync(join(DIST, name), 'utf8'))] as const);
  expect(contentHash(new Map(contents))).toBe(release);
  expect(globSync(`${DIST}/*/config.js.*`)).toEqual([]);
});

test('the example for nginx forwards to our backends alone, and lets browsers keep only names with a hash', () => {
  const example = readFileSync('docs/nginx.conf', 'utf8');
  const ruleFor = (text: RegExp): RegExp => new RegExp(text.exec(example)![1]);

  const forwarded = ruleFor(/"~(\^\/api\/\(\(.+)" /);
  const backends = Object.values(configuration).flatMap((value) => /^\/api\/[^/]+/.exec(value) ?? []);
  expect(backends.filter((backend) => !forwarded.test(`${backend}/`))).toEqual([]);
  expect(['/api/evil.example/', `${backends[0]}.evil.example/`].filter((address) => forwarded.test(address))).toEqual(
    [],
  );

  const kept = globSync('en/**/*.*', { cwd: DIST }).filter((name) => ruleFor(/"~(.+)" "public/).test(`/${name}`));
  expect(kept).toContainEqual(expect.stringMatching(/main-/));
  expect(kept.filter((name) => !/-[\w-]{8}\.\w+(\.br)?$/.test(name))).toEqual([]);
});
