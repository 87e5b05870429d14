// Draws the picture files listed in picture-list.ts, and the home-screen icons, from the sources in artwork.
// PNG and GIF files need Chromium. Run: node artwork/build-pictures.ts [--svg | --check]; --svg draws the SVG files
// only, --check compares them.
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { chromium } from '@playwright/test';
import type { Page } from '@playwright/test';
import { findBrowser } from '../scripts/browser.ts';
import { encodeGif } from './gif.ts';
import { reportStale, write } from './output.ts';
import { PICTURES } from './picture-list.ts';
import { picture, symbolFile } from './picture.ts';
import { SYMBOL_FILES } from './symbol-files.ts';

const assets = join(import.meta.dirname, '..', 'src', 'assets');
const isVector = (path: string) => path.endsWith('.svg');

/** Draws an SVG text on a canvas of the given width. */
async function pixels(page: Page, svg: string, width: number): Promise<{ png: Buffer; raw: Buffer; height: number }> {
  // The callback runs inside the browser page, so it sees nothing of this module: the SVG text and
  // the width have to be handed over as arguments, and the bytes come back as base64 text.
  const drawn = await page.evaluate(
    async ([source, wide]) => {
      const image = new Image();
      image.src = `data:image/svg+xml,${encodeURIComponent(source)}`;
      // Until the image is decoded its natural size is unknown and there is nothing to draw.
      await image.decode();
      const canvas = document.createElement('canvas');
      canvas.width = wide;
      canvas.height = Math.round((wide * image.naturalHeight) / image.naturalWidth);
      const context = canvas.getContext('2d')!;
      context.drawImage(image, 0, 0, canvas.width, canvas.height);
      const { data } = context.getImageData(0, 0, canvas.width, canvas.height);
      let raw = '';
      // The bytes are spread into arguments of one call, and an engine limits how many it takes,
      // hence slices of 32768.
      for (let at = 0; at < data.length; at += 32768) raw += String.fromCharCode(...data.subarray(at, at + 32768));
      return { png: canvas.toDataURL('image/png').split(',')[1], raw: btoa(raw), height: canvas.height };
    },
    [svg, width] as const,
  );
  return { png: Buffer.from(drawn.png, 'base64'), raw: Buffer.from(drawn.raw, 'base64'), height: drawn.height };
}

function save(path: string, data: Buffer): void {
  const file = join(assets, path);
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, data);
}

async function buildBitmaps(): Promise<void> {
  const browser = await chromium.launch({ executablePath: findBrowser() });
  try {
    const page = await browser.newPage();
    const bitmaps = PICTURES.filter(({ path }) => !isVector(path));
    // "products/tavra/BZ.png" has a twin if "products/tavra/BZ-dark.png" is listed as well; the
    // dark file itself is known by its name.
    const hasTwin = (path: string) =>
      path.includes('-dark.') || bitmaps.some((other) => other.path === path.replace(/\.[^.]*$/, '-dark$&'));
    // Entries without a width, such as the plain device pictures, come out 240 pixels wide.
    for (const { path, drawing, theme, width = 240, turned, shownAt } of bitmaps) {
      // The home screen turns the range of products over by night.
      const isAlone = drawing !== 'product-portfolio' && !hasTwin(path);
      const svg = picture(drawing, theme, { turned, shownAt, isAlone });
      const { png, raw, height } = await pixels(page, svg, width);
      // The GIF encoder needs the raw pixels and the height that the canvas was rounded to; a PNG
      // is stored as the browser encoded it.
      save(`images/${path}`, path.endsWith('.gif') ? encodeGif(raw, width, height) : png);
    }
    const read = (path: string) => readFileSync(join(import.meta.dirname, path), 'utf8');
    for (const size of [120, 152, 167, 180]) {
      save(`icons/ios/icon-${size}.png`, (await pixels(page, read('home-screen-icon.svg'), size)).png);
    }
    for (const language of ['de', 'en', 'es', 'fr', 'it', 'nl']) {
      const badge = read(`store-badges/google_${language}.svg`);
      // Three times the badge's own width, so width="100" gives 300 pixels. The pattern takes
      // whole numbers without a unit, and a badge without such a width stops the build.
      const width = 3 * Number(/width="(\d+)"/.exec(badge)![1]);
      save(`images/app-store/google_${language}.png`, (await pixels(page, badge, width)).png);
    }
  } finally {
    // Also reached when a drawing fails, so that no browser process is left running.
    await browser.close();
  }
}

for (const { path, drawing, theme, inRings, turned } of PICTURES.filter(({ path }) => isVector(path))) {
  await write(`src/assets/images/${path}`, picture(drawing, theme, { inRings, turned }));
}
for (const [path, drawing] of SYMBOL_FILES) await write(`src/assets/images/${path}`, symbolFile(drawing));
// Bitmaps are written without comparing them to the present files, so --check must not get here:
// it would overwrite them.
if (!process.argv.includes('--check') && !process.argv.includes('--svg')) await buildBitmaps();
// Has to follow the writes above, which collect the stale paths that it prints.
reportStale();
