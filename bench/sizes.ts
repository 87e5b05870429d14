/*
 * Weighs the JavaScript of the build by comparing sets of files: what the main script imports,
 * what is fetched until the tiles stand, and what is there once the page has come to rest. A real
 * visit supplies the second set, and the others are worked out from the files in the build folder.
 * The later rows count only what a given set does not hold yet.
 */
import { readFileSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { START_LIMITS, WRITTEN_BY_HOST, kilobytes, scriptsUntilTiles } from '../e2e/start-scripts.ts';
import { lazyImports, withImports } from '../scripts/chunks.ts';
import { DIST, type Figure, type Stage } from './stage.ts';

const FOLDER = join(DIST, 'en');

const read = (file: string): string => readFileSync(join(FOLDER, file), 'utf8');

/** What a browser fetches, compressed, in the largest language. */
export async function sizes(stage: Stage): Promise<Figure[]> {
  const scripts = readdirSync(FOLDER).filter((file) => file.endsWith('.js') && !WRITTEN_BY_HOST.test(file));
  const start = withImports(
    FOLDER,
    scripts.find((file) => file.startsWith('main-'))!,
  );
  const { page } = await stage.visit();
  const home = await scriptsUntilTiles(page, () => page.goto('/en/main/home'));
  await page.context().close();
  // Libraries have no components, and the gallery is for developers.
  const screens = [...new Set(scripts.flatMap((file) => lazyImports(FOLDER, file)))].filter(
    (file) => read(file).includes('selectors:[[') && !read(file).includes('app-gallery'),
  );
  // If a screen needs the parts A, B and C and B is already there, only A and C are weighed.
  const beyond = (there: Set<string>, file: string): number =>
    kilobytes([...withImports(FOLDER, file)].filter((part) => !there.has(part)));
  // The set decides the question: the same screen weighs more against the tiles alone than against
  // everything loaded at rest.
  const largestBeyond = (there: Set<string>): number => Math.max(...screens.map((file) => beyond(there, file)));
  // Three things come by themselves: the room panel and then the features' entries after the tiles, and when the start
  // is over, what most screens share.
  const joined = (name: string): string => scripts.find((file) => file.startsWith(`chunk-${name}-`))!;
  // These lookups rely on the chunk names of the build: `room-panel` matches the first script that
  // starts with `chunk-room-panel-`. If a chunk is renamed there, its name must change here too.
  const roomPanel = joined('room-panel');
  const withEntries = withImports(FOLDER, joined('entries'), new Set(home));
  const shared = joined('screens-shared');
  // The union of the three sets, in which a file that several of them import appears once.
  const atRest = new Set(
    [withEntries, withImports(FOLDER, roomPanel), withImports(FOLDER, shared)].flatMap((set) => [...set]),
  );
  return [
    { what: 'JavaScript before the first lazy route', value: kilobytes(start), unit: 'KB' },
    { what: 'JavaScript until the tiles stand', value: kilobytes(home), unit: 'KB', mark: START_LIMITS.browser },
    { what: 'Entries of the features, after the tiles', value: kilobytes(withEntries) - kilobytes(home), unit: 'KB' },
    { what: 'Room panel, after the tiles too', value: beyond(withEntries, roomPanel), unit: 'KB', mark: 60 },
    {
      what: 'Code that most screens share, after the start',
      value: beyond(new Set([...withEntries, ...withImports(FOLDER, roomPanel)]), shared),
      unit: 'KB',
    },
    { what: 'Largest screen that is opened after that', value: largestBeyond(atRest), unit: 'KB', mark: 60 },
    { what: 'Largest screen that is opened cold', value: largestBeyond(home), unit: 'KB' },
  ];
}
