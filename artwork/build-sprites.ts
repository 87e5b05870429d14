// Writes the sprite files, the names of their symbols and the icon components from the drawings in artwork/icons.
// One folder per sprite, one drawing per symbol; aliases.json gives a drawing further names.
// Run: node artwork/build-sprites.ts [--check]. With --check it writes nothing and fails when a file is out of date.
import { existsSync, readFileSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { ICONS, readDrawing } from './drawing.ts';
import type { Drawing } from './drawing.ts';
import { INLINE_ICONS } from './inline-icons.ts';
import { reportStale, write } from './output.ts';
import { SPRITES } from './sprites.ts';

/** A sprite made of aliases alone has no folder. */
const drawingsIn = (folder: string): string[] =>
  existsSync(join(ICONS, folder))
    ? readdirSync(join(ICONS, folder))
        .filter((name) => name.endsWith('.svg'))
        .map((name) => name.slice(0, -4))
    : [];

// The line width is left out: the svg element that shows the symbol decides it, after its size.
const symbol = (id: string, { viewBox, body }: Drawing): string =>
  `<symbol id="${id}" viewBox="${viewBox}" fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round">${body}</symbol>`;

async function buildSprites(): Promise<void> {
  const aliases = JSON.parse(readFileSync(join(ICONS, 'aliases.json'), 'utf8')) as Record<string, Record<string, string>>;
  const types: string[] = [];
  for (const [sprite, path] of Object.entries(SPRITES)) {
    const drawings = new Map(drawingsIn(sprite).map((name) => [name, `${sprite}/${name}`]));
    for (const [alias, drawing] of Object.entries(aliases[sprite] ?? {})) {
      if (drawings.has(alias)) throw new Error(`${sprite}: "${alias}" is both drawn and an alias`);
      drawings.set(alias, drawing.includes('/') ? drawing : `${sprite}/${drawing}`);
    }
    const names = [...drawings.keys()].sort();
    const symbols = names.map((name) => symbol(name, readDrawing(drawings.get(name)!)));
    await write(`src/${path}`, `<svg xmlns="http://www.w3.org/2000/svg">\n${symbols.join('\n')}\n</svg>\n`);
    types.push(`${sprite}: ${names.map((name) => `'${name}'`).join(' | ')};`);
  }
  await write(
    'src/app/ui-kit/icons/symbol-names.ts',
    `// Written by "npm run icons". To add a symbol, put its drawing into artwork/icons/<sprite> and run it.
    export interface SpriteSymbols { ${types.join('\n')} }

    export type SvgSpriteFile = keyof SpriteSymbols;
    export type SymbolName = SpriteSymbols[SvgSpriteFile];`,
  );
}

/** Components take line and fill from their host, so only what differs from "a line in the text colour" is kept. */
function inlineBody({ viewBox, body }: Drawing, target: string): string {
  const [, , width, height] = viewBox.split(' ').map(Number);
  const [, , targetWidth, targetHeight] = target.split(' ').map(Number);
  const shapes = body
    .replace(/<(path|rect|circle)(?![^>]* fill=)/g, '<$1 fill="none"')
    .replaceAll(' fill="currentColor"', '');
  const scale = Math.min(targetWidth / width, targetHeight / height);
  const round = (value: number) => Math.round(value * 1000) / 1000;
  const x = round((targetWidth - width * scale) / 2);
  const y = round((targetHeight - height * scale) / 2);
  const moves = [x || y ? `translate(${x} ${y})` : '', scale !== 1 ? `scale(${round(scale)})` : ''].join(' ').trim();
  return moves ? `<g transform="${moves}">${shapes}</g>` : shapes;
}

async function buildComponents(): Promise<void> {
  const names = Object.keys(INLINE_ICONS).map((name) => `kivo-icon-${name}`);
  const folders = ['inline', 'icons', 'deviceIcons'];
  const known = new Map(folders.flatMap((folder) => drawingsIn(folder).map((name) => [name, `${folder}/${name}`])));
  for (const [name, { viewBox, drawing = known.get(name), size }] of Object.entries(INLINE_ICONS)) {
    if (!drawing) throw new Error(`No drawing for kivo-icon-${name}`);
    const className = name.replace(/(^|-)(\w)/g, (_, __, letter: string) => letter.toUpperCase());
    const intrinsic = size ? ` width="${size}" height="${size}"` : '';
    await write(
      `src/app/ui-kit/icons/inline/kivo-icon-${name}.component.ts`,
      `// Written by "npm run icons" from artwork/icons/${drawing}.svg.
      import { Component } from '@angular/core';

      @Component({
        selector: 'kivo-icon-${name}',
        host: { class: 'kivo-icon' },
        template: \`<svg viewBox="${viewBox}"${intrinsic}>${inlineBody(readDrawing(drawing), viewBox)}</svg>\`,
      })
      export class KivoIcon${className}Component {}`,
    );
  }
  await write(
    'src/app/ui-kit/icons/inline/all-icons.ts',
    ['// Written by "npm run icons".', ...names.map((name) => `export * from './${name}.component';`)].join('\n'),
  );
}

await buildSprites();
await buildComponents();
reportStale();
