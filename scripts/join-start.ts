// The bundler cuts out a file for every set of screens that share some code, so each new feature breaks the start into
// more and smaller files, which compress badly. This joins them again.
import { readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { type OutputChunk, rolldown } from 'rolldown';
import { importsIn, lazyImports, withImports } from './chunks.ts';
import { UNNAMED } from './name-release.ts';

const GROUPS = ['home', 'phone', 'phone-shared', 'entries', 'toolbar', 'room-panel', 'screens-shared'] as const;

/** What so many screens use is worth having before the first of them is opened. */
const SHARED_BY = 12;

const HOME = /["'`]app-home["'`]/;
/** What the phone app's pages load before they start. */
const PHONE = [/\bas phoneParts\b/, /\bas AuthWebViewService\b/];
const ENTRIES = /\bas allEntries\b/;
const ROOM_PANEL = /\bas RoomDetailsLifecycleComponent\b/;
const TOOLBAR = /\bas HomeActionToolbarComponent\b/;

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
  /** The file with the mark too: alone it would be fetched first, only to name the others. */
  const filesOf = (mark: RegExp): string[] => {
    const marked = lazyFileWith(mark);
    return [...withImports(marked)].filter((file) => file === marked || !lazyFiles.has(file));
  };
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
  const phone = PHONE.map(lazyFileWith);
  const roomPanel = filesOf(ROOM_PANEL);
  const entries = filesOf(ENTRIES);
  // Later lines win. Browsers never fetch the phone's own file, but their screens use what it imports.
  const groups = new Map<string, string>([
    ...all(sharedByScreens(), 'screens-shared'),
    ...all(filesOf(TOOLBAR), 'toolbar'),
    ...all(entries, 'entries'),
    ...all(roomPanel, 'room-panel'),
    // Neither has to wait for the other.
    ...all(
      roomPanel.filter((file) => entries.includes(file)),
      'phone-shared',
    ),
    ...all(
      phone.flatMap((file) => [...withImports(file)]),
      'phone-shared',
    ),
    ...all(phone, 'phone'),
    ...all(withImports(lazyFileWith(HOME)), 'home'),
  ]);
  for (const file of withImports(main)) groups.delete(file);
  return groups;
}

interface StartFiles {
  main: string;
  /** What a page needs beside its main file. */
  home: string[];
  phone: string[];
  /** What a tap on a room needs. */
  afterTiles: string[];
  /** Wanted soon, but not by the first page. */
  afterStart: string[];
}

/** The bundler puts the one function that it adds into a file of its own, for which the start would have to wait. */
function withHelperInside(chunks: OutputChunk[]): Pick<OutputChunk, 'fileName' | 'code'>[] {
  const helper = chunks.find(({ moduleIds }) => moduleIds.join() === '\0rolldown/runtime.js');
  if (!helper) return chunks;
  const [declaration] = helper.code.split('\nexport ');
  const imported = new RegExp(`import \\{ t as ([\\w$]+) \\} from "./${helper.fileName}";`);
  return chunks
    .filter((chunk) => chunk !== helper)
    .map((chunk) => {
      const code = chunk.code.replace(imported, (_, name: string) => declaration.replace('__exportAll', () => name));
      if (code.includes(helper.fileName)) throw new Error(`${chunk.fileName} still imports the bundler's function`);
      return { fileName: chunk.fileName, code };
    });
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
  const chunks = withHelperInside(output.filter((chunk) => chunk.type === 'chunk'));
  for (const { fileName, code } of chunks) writeFileSync(join(folder, fileName), code);

  const home = withImports(folder, fileName('home'));
  const beyondHome = (name: string): string[] =>
    [...withImports(folder, fileName(name))].filter((file) => !home.has(file));
  return {
    main,
    home: [...home].filter((file) => file !== main),
    phone: beyondHome('phone'),
    afterTiles: beyondHome('room-panel'),
    afterStart: [fileName('screens-shared')],
  };
}
