/*
 * Writes generated files where their text differs from what is on disk, or with --check only
 * collects the paths that differ. The list is shared by all calls in a run, so the report belongs
 * after the last write.
 */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { format, resolveConfig } from 'prettier';

const root = join(import.meta.dirname, '..');
const onlyCheck = process.argv.includes('--check');
const stale: string[] = [];

/** Writes a file of the project, or with --check notes that it is out of date. */
export async function write(path: string, text: string): Promise<void> {
  const file = join(root, path);
  // TypeScript is compared after formatting, so callers need not care about indentation or line
  // breaks.
  const wanted = path.endsWith('.ts') ? await format(text, { ...(await resolveConfig(file)), filepath: file }) : text;
  let present = '';
  try {
    present = readFileSync(file, 'utf8');
  } catch {
    if (!onlyCheck) mkdirSync(dirname(file), { recursive: true });
  }
  if (present === wanted) return;
  if (onlyCheck) stale.push(path);
  else writeFileSync(file, wanted);
}

export function reportStale(): void {
  if (!stale.length) return;
  console.error(`Out of date, run "npm run icons":\n  ${stale.join('\n  ')}`);
  process.exitCode = 1;
}
