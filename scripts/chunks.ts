import { readFileSync } from 'node:fs';
import { join } from 'node:path';

const STATIC_IMPORT = /(?:import|from)\s*["'`]\.\/([\w-]+\.js)["'`]/g;
const LAZY_IMPORT = /import\(\s*["'`]\.\/([\w-]+\.js)["'`]\)/g;

const namesIn = (folder: string, file: string, pattern: RegExp): string[] =>
  Array.from(readFileSync(join(folder, file), 'utf8').matchAll(pattern), ([, name]) => name);

/** The built files that this one asks for when it needs them. */
export const lazyImports = (folder: string, file: string): string[] => namesIn(folder, file, LAZY_IMPORT);

/** Gives a built file with all those that have to be there before it runs. Reads each file once. */
export function importsIn(folder: string): (file: string, known?: Set<string>) => Set<string> {
  const read = new Map<string, string[]>();
  return function withImports(file, known = new Set()) {
    if (known.has(file)) return known;
    known.add(file);
    if (!read.has(file)) read.set(file, namesIn(folder, file, STATIC_IMPORT));
    for (const imported of read.get(file)!) withImports(imported, known);
    return known;
  };
}

export const withImports = (folder: string, file: string, known?: Set<string>): Set<string> =>
  importsIn(folder)(file, known);
