// Builds the application in all languages, unless nothing has changed since the last build. With --complete it fails on
// texts without translation. With --english it builds that language alone, in a third of the time.
import { createHash } from 'node:crypto';
import { readFileSync, readdirSync, writeFileSync } from 'node:fs';
import { readFile, writeFile } from 'node:fs/promises';
import { basename, dirname, join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants } from 'node:zlib';
import { rolldown } from 'rolldown';
import { minify } from 'rolldown/utils';
import { joinStart } from './join-start.ts';
import { UNNAMED, nameRelease } from './name-release.ts';
import { PAGE_TEXTS } from './page-texts.ts';
import { run } from './run.ts';

const SOURCES = [
  'src',
  'configs',
  'scripts/build.ts',
  'scripts/chunks.ts',
  'scripts/join-start.ts',
  'scripts/name-release.ts',
  'scripts/page-texts.ts',
  '.browserslistrc',
  'angular.json',
  'package-lock.json',
  'tsconfig.json',
  'tsconfig.app.json',
];
const OUTPUT = 'dist/kivo';
const STAMP = join(OUTPUT, 'source-digest.txt');
const isEnglishOnly = process.argv.includes('--english');

function filesOf(path: string): string[] {
  try {
    return readdirSync(path, { recursive: true, withFileTypes: true })
      .filter((entry) => entry.isFile())
      .map((entry) => join(entry.parentPath, entry.name))
      .sort();
  } catch {
    return [path];
  }
}

function sourceDigest(): string {
  const digest = createHash('sha256').update(isEnglishOnly ? 'english' : 'all');
  for (const file of SOURCES.flatMap(filesOf).filter((file) => !file.endsWith('.spec.ts')))
    digest.update(file).update(readFileSync(file));
  return digest.digest('hex');
}

/** What the last build was made of, and how many texts it had no translation for. */
const lastBuild = (): string[] => {
  try {
    return readFileSync(STAMP, 'utf8').split(' ');
  } catch {
    return [];
  }
};

/** Lets a browser compile all functions of a file beside the page's own work, not one by one when they are called. */
const COMPILE_AT_ONCE = '//# allFunctionsCalledOnLoad\n';

/** The build leaves the names long that it gave when it joined its files: 4 % of what a browser fetches. */
async function shorten(compiledAtOnce: string[]): Promise<void> {
  const modules = filesOf(join(OUTPUT, 'browser')).filter((file) => /(main|chunk)-[\w-]+\.js$/.test(file));
  const options = { module: true, compress: { target: 'es2022' }, mangle: { toplevel: true } } as const;
  await Promise.all(
    modules.map(async (file) => {
      const { code, errors } = await minify(file, await readFile(file, 'utf8'), options);
      if (errors.length) throw new Error(`${file} could not be minified: ${errors[0].message}`);
      await writeFile(file, compiledAtOnce.includes(file) ? COMPILE_AT_ONCE + code : code);
    }),
  );
}

/** The script that asks for the home's data before the application is there. */
async function earlyRequests(): Promise<string> {
  const bundle = await rolldown({ input: 'src/app/shell/start/early-requests.ts' });
  const { output } = await bundle.generate({ format: 'iife', minify: true });
  await bundle.close();
  return output[0].code.trim();
}

/** This function runs in the browser: its text becomes part of the page. */
function preloadPhoneParts(files: string[]): void {
  if (/^\/..\/web-view\/(?!demo)/.test(location.pathname))
    for (const href of files)
      document.head.append(Object.assign(document.createElement('link'), { rel: 'modulepreload', href }));
}

function translatePage(html: string): string {
  const language = /<html lang="(\w+)"/.exec(html)![1];
  return Object.entries(PAGE_TEXTS).reduce((page, [text, translations]) => {
    if (!page.includes(text)) throw new Error(`The page no longer says "${text}"`);
    return page.replaceAll(text, translations[language] ?? text);
  }, html);
}

const BROWSER_CHECK = '<script src="browser-support.js" defer></script>';

/**
 * A browser then fetches the home screen and its data beside the start, not when the start has run. Gives the scripts
 * of the start and of the first tap.
 */
async function joinAndPreloadHomeScreen(): Promise<string[]> {
  const script = await earlyRequests();
  const soonNeeded: string[] = [];
  for (const page of filesOf(join(OUTPUT, 'browser')).filter((file) => file.endsWith('index.html'))) {
    const { main, home, phone, afterTiles, afterStart } = await joinStart(dirname(page));
    soonNeeded.push(...[main, ...home, ...phone, ...afterTiles].map((file) => join(dirname(page), file)));
    const links = [
      ...home.map((file) => `<link rel="modulepreload" href="${file}">`),
      // The application makes them preload when it is time.
      ...afterTiles.map((file) => `<link data-after="tiles" href="${file}">`),
      ...afterStart.map((file) => `<link data-after="start" href="${file}">`),
    ];
    const scripts = [script, `(${preloadPhoneParts})(${JSON.stringify(phone)})`].map(
      (text) => `<script>${text}</script>`,
    );
    const html = translatePage(readFileSync(page, 'utf8'))
      .replace(/main-[\w-]+\.js/, main)
      // Browsers may start with an old copy of the configuration, but not with one for older code.
      .replace('"config.js"', `"config.js?${UNNAMED}"`)
      .replace('</head>', () => [...links, ...scripts, '</head>'].join(''))
      // Deferred scripts run in the order of the page, and the application need not wait for this one.
      .replace(BROWSER_CHECK, '')
      .replace('</body>', `${BROWSER_CHECK}</body>`);
    writeFileSync(page, html);
  }
  return soonNeeded;
}

/**
 * Compressed files beside the plain ones, as a production server has them. Each deployment writes its own `config.js`,
 * which a compressed one would hide.
 */
async function compress(): Promise<void> {
  const params = { [constants.BROTLI_PARAM_QUALITY]: 11 };
  const texts = filesOf(join(OUTPUT, 'browser')).filter(
    (file) => /\.(js|css|html|svg|json|webmanifest)$/.test(file) && basename(file) !== 'config.js',
  );
  await Promise.all(
    texts.map(async (file) =>
      writeFile(`${file}.br`, await promisify(brotliCompress)(await readFile(file), { params })),
    ),
  );
}

const countMissingTranslations = (output: string): number =>
  new Set(Array.from(output.matchAll(/No translation found for "(\d+)"/g), ([, id]) => id)).size;

const digest = sourceDigest();
const [lastDigest, lastMissing] = lastBuild();
let missing = Number(lastMissing);
if (digest !== lastDigest) {
  console.log(isEnglishOnly ? 'Building in English' : 'Building in all languages, which can take some minutes');
  const { code, output } = await run(`ng build --configuration production${isEnglishOnly ? ',english' : ''}`);
  if (code) {
    console.error(output);
    process.exit(code);
  }
  missing = countMissingTranslations(output);
  await shorten(await joinAndPreloadHomeScreen());
  nameRelease(join(OUTPUT, 'browser'));
  if (!isEnglishOnly) await compress();
  writeFileSync(STAMP, `${digest} ${missing}`);
}
if (missing) {
  // English stands in for them, but a build for the tests has to be complete.
  console.warn(`${missing} texts are not extracted yet: npm run i18n`);
  if (process.argv.includes('--complete')) process.exitCode = 1;
}
