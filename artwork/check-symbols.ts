// Fails when a screen names a symbol or a picture that does not exist. The compiler finds misspelt names in code that it
// can type; this finds the rest: a symbol asked of the wrong sprite, and pictures.
// Run: node artwork/check-symbols.ts
import { existsSync, readFileSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { SPRITES } from './sprites.ts';

const source = join(import.meta.dirname, '..', 'src');
const symbolsOf = (path: string) =>
  new Set(Array.from(readFileSync(join(source, path), 'utf8').matchAll(/<symbol id="([^"]+)"/g), ([, id]) => id));
const sprites = new Map(Object.entries(SPRITES).map(([key, path]) => [key, symbolsOf(path)]));

const faults: string[] = [];
const files = readdirSync(join(source, 'app'), { recursive: true, encoding: 'utf8' });
for (const name of files.filter((file) => /\.(html|ts)$/.test(file) && !file.endsWith('.spec.ts'))) {
  const text = readFileSync(join(source, 'app', name), 'utf8');
  const report = (at: number, what: string) =>
    faults.push(`src/app/${name}:${text.slice(0, at).split('\n').length} ${what}`);

  for (const tag of text.matchAll(/<svg\b(?:"[^"]*"|'[^']*'|[^>"'])*>/g)) {
    const sprite = /appSvgSpriteFile\]?="'?(\w+)'?"/.exec(tag[0]);
    // A sprite that is computed cannot be known here.
    if (tag[0].includes('[appSvgSpriteFile]') && !/"'\w+'"/.test(sprite?.[0] ?? '')) continue;
    const known = sprites.get(sprite?.[1] ?? 'icons');
    const plain = /\sappSvgSymbol="([^"]+)"/.exec(tag[0])?.[1];
    // Of a condition, the words after "?" and ":" are symbols, those compared with are not.
    const bound = /\[appSvgSymbol\]="([^"]+)"/.exec(tag[0])?.[1] ?? '';
    const symbols = plain ? [plain] : Array.from(bound.matchAll(/(?:^|[?:])\s*'([\w-]+)'/g), ([, symbol]) => symbol);
    for (const symbol of symbols) {
      if (!known?.has(symbol)) report(tag.index, `no symbol "${symbol}" in the sprite ${sprite?.[1] ?? 'icons'}`);
    }
  }

  for (const picture of text.matchAll(/['"`]((?:\.?\/)?assets\/(?:images|icons)\/[^'"`${}#]+\.\w+)(?:#[^'"`]*)?['"`]/g)) {
    if (!existsSync(join(source, picture[1]))) report(picture.index, `no picture "${picture[1]}"`);
  }
}

if (faults.length) {
  console.error(faults.join('\n'));
  process.exitCode = 1;
}
