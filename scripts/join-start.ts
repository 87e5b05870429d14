// The bundler cuts out a file for every set of screens that share some code, so each new feature breaks the start into
// more and smaller files, which compress badly. This joins them again.
import { readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { rolldown } from 'rolldown';
import { lazyImports, withImports } from './chunks.ts';

/** The joined file into which each file of the start goes. */
function groupsOf(folder: string, main: string): Map<string, string> {
  const lazyFileWith = (mark: RegExp): string => {
    const found = lazyImports(folder, main).find((file) => mark.test(readFileSync(join(folder, file), 'utf8')));
    if (!found) throw new Error(`The start no longer asks for a file with ${mark}`);
    return found;
  };
  const phone = lazyFileWith(/\bphoneParts\b/);
  // Later lines win. Browsers never fetch the phone's own file, but their screens use what it imports.
  const groups = new Map<string, string>([
    ...[...withImports(folder, phone)].map((file) => [file, 'phone-shared'] as const),
    ...[...withImports(folder, lazyFileWith(/["'`]app-home["'`]/))].map((file) => [file, 'home'] as const),
  ]);
  for (const file of [phone, ...withImports(folder, main)]) groups.delete(file);
  return groups;
}

/** What the phone app's pages load before they start. */
const PHONE_EXPORTS = ['phoneParts', 'AuthWebViewService'];

/** Files that a page needs beside its main file. */
interface StartFiles {
  home: string[];
  phone: string[];
}

/** Rewrites the scripts of one language. */
export async function joinStart(folder: string): Promise<StartFiles> {
  const main = readdirSync(folder).find((file) => /^main-.*\.js$/.test(file))!;
  const groups = groupsOf(folder, main);
  // The hash in the main file's name follows every other file, and is the same in all languages.
  const fileName = (name: string): string => `chunk-${name.replace(/^chunk-/, '')}${main.slice('main'.length)}`;

  const bundle = await rolldown({ input: join(folder, main), preserveEntrySignatures: 'allow-extension' });
  const { output } = await bundle.generate({
    entryFileNames: main,
    chunkFileNames: ({ name }) => fileName(name),
    codeSplitting: {
      includeDependenciesRecursively: false,
      groups: ['home', 'phone-shared'].map((name) => ({ name, test: (id) => groups.get(basename(id)) === name })),
    },
  });
  await bundle.close();

  for (const file of readdirSync(folder)) if (/^chunk-.*\.js$/.test(file)) rmSync(join(folder, file));
  const chunks = output.filter((chunk) => chunk.type === 'chunk');
  for (const { fileName, code } of chunks) writeFileSync(join(folder, fileName), code);

  const home = withImports(folder, fileName('home'));
  const phone = chunks
    .filter((chunk) => chunk.exports.some((name) => PHONE_EXPORTS.includes(name)))
    .flatMap((chunk) => [...withImports(folder, chunk.fileName)]);
  return {
    home: [...home].filter((file) => file !== main),
    phone: [...new Set(phone)].filter((file) => file !== main && !home.has(file)),
  };
}
