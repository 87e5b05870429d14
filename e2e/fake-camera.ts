import { writeFileSync } from 'node:fs';
import { encode } from 'uqr';

const SIZE = 320;

/** Writes a film for Chromium's fake camera in which each of the texts stands as a QR code for a second. */
export function writeCameraFilm(path: string, texts: string[]): void {
  const frames = texts.flatMap((text) => {
    const { data, size } = encode(text, { border: 4 });
    const cell = (pixel: number) => Math.floor((pixel * size) / SIZE);
    // The brightness of every pixel, then two planes of colour at a quarter of that size, which stay grey.
    const frame = Buffer.alloc(SIZE * SIZE * 1.5, 128);
    for (let i = 0; i < SIZE * SIZE; i++) frame[i] = data[cell(Math.floor(i / SIZE))][cell(i % SIZE)] ? 16 : 235;
    return Array.from({ length: 5 }, () => [Buffer.from('FRAME\n'), frame]).flat();
  });
  writeFileSync(path, Buffer.concat([Buffer.from(`YUV4MPEG2 W${SIZE} H${SIZE} F5:1 Ip A1:1 C420jpeg\n`), ...frames]));
}
