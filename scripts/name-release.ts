import { createHash } from 'node:crypto';
import { globSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** Stands in the names of the scripts until their content is final. It is as long as what takes its place. */
export const UNNAMED = '__HASH__';

/** What the scripts contain, in eight letters. */
export function contentHash(scripts: Map<string, string>): string {
  const hash = createHash('sha256');
  for (const name of [...scripts.keys()].sort()) hash.update(`${name}\n${scripts.get(name)}\n`);
  return hash.digest('base64url').slice(0, UNNAMED.length);
}

/**
 * Browsers keep scripts for good, so no name may ever stand for two contents. Almost every script reaches every other
 * through the names that it imports. So when one changes, all have to be renamed, and one hash does for all.
 */
export function nameRelease(folder: string): void {
  const read = (pattern: string): Map<string, string> =>
    new Map(globSync(pattern, { cwd: folder }).map((name) => [name, readFileSync(join(folder, name), 'utf8')]));
  const scripts = read(`*/*-${UNNAMED}.js`);
  const release = contentHash(scripts);
  for (const [name, text] of [...scripts, ...read('*/index.html')]) {
    rmSync(join(folder, name));
    writeFileSync(join(folder, name.replace(UNNAMED, release)), text.replaceAll(UNNAMED, release));
  }
}
