// Writes the sprite files and the list of their symbol names from the drawings in artwork/icons.
// One folder per sprite, one drawing per symbol; aliases.json gives a drawing further names.
// Run: node artwork/build-sprites.ts [--check]. With --check it writes nothing and fails when a file is out of date.
import { mkdirSync, readFileSync, readdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { SPRITES } from './sprites.ts';

const root = join(import.meta.dirname, '..');
const sources = join(import.meta.dirname, 'icons');
const check = process.argv.includes('--check');
const stale: string[] = [];

function symbol(id: string, file: string): string {
  const drawing = readFileSync(file, 'utf8');
  const match = /^<svg[^>]* viewBox="([^"]+)"[^>]*>\s*([\s\S]*?)\s*<\/svg>\s*$/.exec(drawing);
  if (!match) throw new Error(`${file}: expected one <svg> with a viewBox`);
  const [, viewBox, body] = match;
  // The line width is left out: the svg element that shows the symbol decides it, after its size.
  return (
    `<symbol id="${id}" viewBox="${viewBox}" fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round">` +
    `${body.replace(/\n\s*/g, '')}</symbol>`
  );
}

function write(path: string, text: string): void {
  const file = join(root, path);
  let before = '';
  try {
    before = readFileSync(file, 'utf8');
  } catch {
    mkdirSync(dirname(file), { recursive: true });
  }
  if (before === text) return;
  if (check) stale.push(path);
  else writeFileSync(file, text);
}

const aliases = JSON.parse(readFileSync(join(sources, 'aliases.json'), 'utf8')) as Record<string, Record<string, string>>;
const types: string[] = [];

for (const [key, path] of Object.entries(SPRITES)) {
  const folder = join(sources, key);
  const drawings = new Map(
    readdirSync(folder)
      .filter((name) => name.endsWith('.svg'))
      .map((name) => [name.slice(0, -4), join(folder, name)]),
  );
  for (const [alias, name] of Object.entries(aliases[key] ?? {})) {
    const [from, other] = name.includes('/') ? name.split('/') : [key, name];
    if (drawings.has(alias)) throw new Error(`${key}: "${alias}" is drawn and an alias`);
    drawings.set(alias, join(sources, from, `${other}.svg`));
  }
  const names = [...drawings.keys()].sort();
  const symbols = names.map((name) => symbol(name, drawings.get(name)!));
  write(`src/${path}`, `<svg xmlns="http://www.w3.org/2000/svg">\n${symbols.join('\n')}\n</svg>\n`);
  types.push(`  ${key}:\n${names.map((name) => `    | '${name}'`).join('\n')};`);
}

write(
  'src/app/ui-kit/icons/symbol-names.ts',
  `// Written by artwork/build-sprites.ts. To add a symbol, put its drawing into artwork/icons/<sprite> and run the script.\n` +
    `export interface SpriteSymbols {\n${types.join('\n')}\n}\n\n` +
    `export type SvgSpriteFile = keyof SpriteSymbols;\nexport type SymbolName = SpriteSymbols[SvgSpriteFile];\n`,
);

if (stale.length) {
  console.error(`Out of date, run node artwork/build-sprites.ts:\n  ${stale.join('\n  ')}`);
  process.exit(1);
}
