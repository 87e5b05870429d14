// Films the drawings listed in video-list.ts. Needs Chromium and ffmpeg; the results are committed.
// Run: node artwork/build-videos.ts [part of a path]
import { execFileSync } from 'node:child_process';
import { mkdirSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { chromium } from '@playwright/test';
import type { Page } from '@playwright/test';
import { findBrowser } from '../scripts/browser.ts';
import { VIDEOS } from './video-list.ts';
import type { Video } from './video-list.ts';

const FRAMES_PER_SECOND = 24;
const MAX_BYTES = 200_000;

/** H.264 in the one form that every phone plays, with its colours declared so that they match the page around it. */
const ENCODING = [
  '-c:v libx264 -profile:v main -preset slow -crf 20 -threads 2 -an -movflags +faststart -fflags +bitexact',
  '-vf scale=out_color_matrix=bt709,format=yuv420p -colorspace bt709 -color_primaries bt709 -color_trc iec61966-2-1',
].flatMap((options) => options.split(' '));

/** A moving picture keeps its transparent ground. */
const WEBP = '-c:v libwebp_anim -pix_fmt bgra -lossless 1 -loop 0 -threads 2'.split(' ');

/** A GIF gets a palette of its own, which holds the colour of its ground exactly. */
const GIF = ['-vf', 'fps=12,split[a][b];[a]palettegen=reserve_transparent=1[p];[b][p]paletteuse=dither=none'];
const FORMATS = { mp4: ENCODING, webp: WEBP, gif: GIF, png: ['-pred', 'mixed'] };

async function png(page: Page, svg: string, width: number): Promise<Buffer> {
  const data = await page.evaluate(
    async ([source, wide]) => {
      const image = new Image();
      image.src = `data:image/svg+xml,${encodeURIComponent(source)}`;
      await image.decode();
      const canvas = document.createElement('canvas');
      canvas.width = wide;
      canvas.height = Math.round((wide * image.naturalHeight) / image.naturalWidth);
      canvas.getContext('2d')!.drawImage(image, 0, 0, canvas.width, canvas.height);
      return canvas.toDataURL('image/png').split(',')[1];
    },
    [svg, width] as const,
  );
  return Buffer.from(data, 'base64');
}

async function film(page: Page, video: Video): Promise<void> {
  const base = join(import.meta.dirname, '..', 'src', 'assets', 'images', video.path);
  mkdirSync(dirname(base), { recursive: true });
  if (video.withStill) writeFileSync(`${base}.svg`, video.frame(0));

  const count = video.seconds * FRAMES_PER_SECOND || 1;
  const frames: Buffer[] = [];
  for (let index = 0; index < count; index++) frames.push(await png(page, video.frame(index / count), video.width));
  const source = ['-f', 'image2pipe', '-framerate', String(FRAMES_PER_SECOND), '-i', '-'];
  const file = `${base}.${video.format ?? 'mp4'}`;
  const encoding = FORMATS[video.format ?? 'mp4'];
  execFileSync('ffmpeg', ['-y', '-v', 'error', ...source, ...encoding, file], { input: Buffer.concat(frames) });

  const { size } = statSync(file);
  if (size > MAX_BYTES) throw new Error(`${file} has ${size} bytes; make it shorter, smaller or calmer`);
}

const browser = await chromium.launch({ executablePath: findBrowser() });
try {
  const page = await browser.newPage();
  for (const video of VIDEOS.filter(({ path }) => path.includes(process.argv[2] ?? ''))) await film(page, video);
} finally {
  await browser.close();
}
