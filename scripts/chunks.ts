import { readFileSync } from 'node:fs';
import { join } from 'node:path';

const STATIC_IMPORT = /(?:import|from)\s*["'`]\.\/([\w-]+\.js)["'`]/g;
const LAZY_IMPORT = /import\(\s*["'`]\.\/([\w-]+\.js)["'`]\)/g;

const namesIn = (folder: string, file: string, pattern: RegExp): string[] =>
  Array.from(readFileSync(join(folder, file), 'utf8').matchAll(pattern), ([, name]) => name);

/** The built files that this one asks for when it needs them. */
export const lazyImports = (folder: string, file: string): string[] => namesIn(folder, file, LAZY_IMPORT);

/** A built file with all those that have to be there before it runs. */
export function withImports(folder: string, file: string, known = new Set<string>()): Set<string> {
  if (known.has(file)) return known;
  known.add(file);
  for (const imported of namesIn(folder, file, STATIC_IMPORT)) withImports(folder, imported, known);
  return known;
}
