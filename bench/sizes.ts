import { readFileSync, readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { DIST, type Figure, type Stage, openHome } from './stage.ts';

const FOLDER = join(DIST, 'en');
/** These two tell about the place where the application is served. */
const WRITTEN_BY_HOST = /(config|host-metadata)\.js$/;

const STATIC_IMPORT = /(?:import|from)\s*["'`]\.\/([\w-]+\.js)["'`]/g;
const LAZY_IMPORT = /import\(\s*["'`]\.\/([\w-]+\.js)["'`]\)/g;

const read = (file: string): string => readFileSync(join(FOLDER, file), 'utf8');
const found = (file: string, pattern: RegExp): string[] => Array.from(read(file).matchAll(pattern), ([, name]) => name);
const sum = (files: Iterable<string>): number =>
  [...files].reduce((bytes, file) => bytes + statSync(join(FOLDER, `${file}.br`)).size, 0);

function withImports(file: string, known = new Set<string>()): Set<string> {
  if (known.has(file)) return known;
  known.add(file);
  for (const imported of found(file, STATIC_IMPORT)) withImports(imported, known);
  return known;
}

/** What a browser fetches, compressed. */
export async function sizes(stage: Stage): Promise<Figure[]> {
  const scripts = readdirSync(FOLDER).filter((file) => file.endsWith('.js'));
  const start = withImports(scripts.find((file) => file.startsWith('main-'))!);
  const lazy = new Set(
    scripts.filter((file) => !WRITTEN_BY_HOST.test(file)).flatMap((file) => found(file, LAZY_IMPORT)),
  );
  const screens = [...lazy].filter((file) => /selectors:\[\[/.test(read(file)) && !read(file).includes('app-gallery'));
  const parts = screens.map((file) => sum([...withImports(file)].filter((part) => !start.has(part))));

  const { page } = await stage.visit();
  const fetched: Promise<number>[] = [];
  page.on('requestfinished', (request) => {
    const path = new URL(request.url()).pathname;
    if (path.startsWith('/en/') && path.endsWith('.js') && !WRITTEN_BY_HOST.test(path))
      fetched.push(request.sizes().then(({ responseBodySize }) => responseBodySize));
  });
  await openHome(page);
  const untilTiles = (await Promise.all(fetched)).reduce((bytes, size) => bytes + size, 0);
  await page.context().close();

  const kilobytes = (what: string, bytes: number, mark: number): Figure => ({
    what,
    value: bytes / 1000,
    unit: 'KB',
    mark,
  });
  return [
    kilobytes('JavaScript before the first lazy route', sum(start), 130),
    kilobytes('JavaScript until the tiles stand', untilTiles, 160),
    kilobytes('Largest screen that is loaded late', Math.max(...parts), 60),
  ];
}
