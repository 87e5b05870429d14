import { readFileSync, readdirSync, statSync } from 'node:fs';
import { basename, join } from 'node:path';
import { DIST, type Figure, type Stage, openHome } from './stage.ts';

const FOLDER = join(DIST, 'en');
/** These two tell about the place where the application is served. */
const WRITTEN_BY_HOST = /(config|host-metadata)\.js$/;

const STATIC_IMPORT = /(?:import|from)\s*["'`]\.\/([\w-]+\.js)["'`]/g;
const LAZY_IMPORT = /import\(\s*["'`]\.\/([\w-]+\.js)["'`]\)/g;

const read = (file: string): string => readFileSync(join(FOLDER, file), 'utf8');
const found = (file: string, pattern: RegExp): string[] => Array.from(read(file).matchAll(pattern), ([, name]) => name);
const kilobytes = (files: Iterable<string>): number =>
  [...files].reduce((bytes, file) => bytes + statSync(join(FOLDER, `${file}.br`)).size, 0) / 1000;

function withImports(file: string, known = new Set<string>()): Set<string> {
  if (known.has(file)) return known;
  known.add(file);
  for (const imported of found(file, STATIC_IMPORT)) withImports(imported, known);
  return known;
}

/** The scripts that the home screen has fetched when its tiles stand. */
async function fetchedForTiles(stage: Stage): Promise<Set<string>> {
  const { page } = await stage.visit();
  const fetched = new Set<string>();
  page.on('requestfinished', (request) => {
    const { pathname } = new URL(request.url());
    if (/^\/en\/.+\.js$/.test(pathname) && !WRITTEN_BY_HOST.test(pathname)) fetched.add(basename(pathname));
  });
  await openHome(page);
  await page.context().close();
  return new Set(fetched);
}

/** What a browser fetches, compressed. */
export async function sizes(stage: Stage): Promise<Figure[]> {
  const scripts = readdirSync(FOLDER).filter((file) => file.endsWith('.js') && !WRITTEN_BY_HOST.test(file));
  const start = withImports(scripts.find((file) => file.startsWith('main-'))!);
  const home = await fetchedForTiles(stage);
  // Libraries have no components, and the gallery is for developers.
  const screens = [...new Set(scripts.flatMap((file) => found(file, LAZY_IMPORT)))].filter(
    (file) => read(file).includes('selectors:[[') && !read(file).includes('app-gallery'),
  );
  const parts = screens.map((file) => kilobytes([...withImports(file)].filter((part) => !home.has(part))));
  return [
    { what: 'JavaScript before the first lazy route', value: kilobytes(start), unit: 'KB', mark: 130 },
    { what: 'JavaScript until the tiles stand', value: kilobytes(home), unit: 'KB', mark: 160 },
    { what: 'Largest screen that is loaded late', value: Math.max(...parts), unit: 'KB', mark: 60 },
  ];
}
