// The bundler cuts out a file for every set of screens that share some code, so each new feature breaks the start into
// more and smaller files, which compress badly. This joins them again.
import { readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { rolldown } from 'rolldown';
import { importsIn, lazyImports, withImports } from './chunks.ts';
import { UNNAMED } from './name-release.ts';

const GROUPS = ['home', 'phone-shared', 'entries-shared', 'room-panel-shared', 'screens-shared'] as const;

/** What so many screens use is worth having before the first of them is opened. */
const SHARED_BY = 12;

const HOME = /["'`]app-home["'`]/;
const ENTRIES = /\bas allEntries\b/;

/** The joined file into which each file goes that is fetched with the start or soon after it. */
function groupsOf(folder: string, main: string): Map<string, string> {
  const files = readdirSync(folder).filter((file) => /^chunk-.*\.js$/.test(file));
  const withImports = importsIn(folder);
  const lazyFiles = new Set([main, ...files].flatMap((file) => lazyImports(folder, file)));
  const lazyFileWith = (mark: RegExp): string => {
    const found = [...lazyFiles].find((file) => mark.test(readFileSync(join(folder, file), 'utf8')));
    if (!found) throw new Error(`Nothing asks for a file with ${mark} any more`);
    return found;
  };
  const importsOf = (mark: RegExp): string[] =>
    [...withImports(lazyFileWith(mark))].filter((file) => !lazyFiles.has(file));
  const all = (files: Iterable<string>, group: (typeof GROUPS)[number]) =>
    [...files].map((file) => [file, group] as const);
  /**
   * Not what the home screen's tiles and banners need: they would fetch all the rest with it. And never a file that one
   * may ask for by itself, nor what needs such a file: the two would wait for each other.
   */
  const sharedByScreens = (): string[] => {
    const start = withImports(lazyFileWith(HOME), withImports(main));
    const tiles = new Set(
      [...withImports(lazyFileWith(ENTRIES))]
        .filter((file) => !start.has(file))
        .flatMap((file) => lazyImports(folder, file))
        .flatMap((file) => [...withImports(file)]),
    );
    const needs = [...lazyFiles].map((file) => withImports(file));
    return files.filter(
      (file) =>
        !tiles.has(file) &&
        needs.filter((needed) => needed.has(file)).length >= SHARED_BY &&
        ![...withImports(file)].some((needed) => lazyFiles.has(needed)),
    );
  };
  const phone = lazyFileWith(/\bas phoneParts\b/);
  // Later lines win. Browsers never fetch the phone's own file, but their screens use what it imports.
  const groups = new Map<string, string>([
    ...all(sharedByScreens(), 'screens-shared'),
    ...all(importsOf(/\bas RoomDetailsLifecycleComponent\b/), 'room-panel-shared'),
    ...all(importsOf(ENTRIES), 'entries-shared'),
    ...all(withImports(phone), 'phone-shared'),
    ...all(withImports(lazyFileWith(HOME)), 'home'),
  ]);
  for (const file of [phone, ...withImports(main)]) groups.delete(file);
  return groups;
}

/** What the phone app's pages load before they start. */
const PHONE_EXPORTS = ['phoneParts', 'AuthWebViewService'];

interface StartFiles {
  main: string;
  /** What a page needs beside its main file. */
  home: string[];
  phone: string[];
  /** Wanted soon, but not by the first page. */
  later: string[];
}

/** Rewrites the scripts of one language. */
export async function joinStart(folder: string): Promise<StartFiles> {
  const files = readdirSync(folder)
    .filter((file) => /^(main|chunk)-.*\.js$/.test(file))
    .sort();
  const input = files.find((file) => file.startsWith('main-'))!;
  const groups = groupsOf(folder, input);
  const main = `main-${UNNAMED}.js`;
  // A number in the place of Angular's hash compresses better, and is the same in all languages too.
  const fileName = (name: string): string =>
    `chunk-${GROUPS.find((group) => group === name) ?? files.indexOf(`${name}.js`)}-${UNNAMED}.js`;

  const bundle = await rolldown({ input: join(folder, input), preserveEntrySignatures: 'allow-extension' });
  const { output } = await bundle.generate({
    entryFileNames: main,
    chunkFileNames: ({ name }) => fileName(name),
    codeSplitting: {
      includeDependenciesRecursively: false,
      groups: GROUPS.map((name) => ({ name, test: (id) => groups.get(basename(id)) === name })),
    },
  });
  await bundle.close();

  for (const file of files) rmSync(join(folder, file));
  const chunks = output.filter((chunk) => chunk.type === 'chunk');
  for (const { fileName, code } of chunks) writeFileSync(join(folder, fileName), code);

  const home = withImports(folder, fileName('home'));
  const phone = chunks
    .filter((chunk) => chunk.exports.some((name) => PHONE_EXPORTS.includes(name)))
    .flatMap((chunk) => [...withImports(folder, chunk.fileName)]);
  return {
    main,
    home: [...home].filter((file) => file !== main),
    phone: [...new Set(phone)].filter((file) => file !== main && !home.has(file)),
    later: [fileName('screens-shared')],
  };
}
