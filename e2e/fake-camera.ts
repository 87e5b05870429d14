import { writeFileSync } from 'node:fs';
import { encode } from 'uqr';

const SIZE = 160;
const WIDTH = 3 * SIZE;
const HEIGHT = 2 * SIZE;

/**
 * Writes a film for Chromium's fake camera with the text as a QR code in the middle. On both sides of it stands that of
 * the neighbour, of which the application shows half.
 */
export function writeCameraFilm(path: string, text: string, neighbour?: string): void {
  // The brightness of every pixel, then two planes of colour at a quarter of that size, which stay grey.
  const frame = Buffer.alloc(WIDTH * HEIGHT * 1.5, 128).fill(235, 0, WIDTH * HEIGHT);
  [neighbour, text, neighbour].forEach((content, index) => {
    if (!content) return;
    const { data, size } = encode(content, { border: 4 });
    const cell = (pixel: number) => Math.floor((pixel * size) / SIZE);
    for (let y = 0; y < SIZE; y++)
      for (let x = 0; x < SIZE; x++) if (data[cell(y)][cell(x)]) frame[(y + SIZE / 2) * WIDTH + index * SIZE + x] = 16;
  });
  const film = Array.from({ length: 5 }, () => [Buffer.from('FRAME\n'), frame]).flat();
  writeFileSync(path, Buffer.concat([Buffer.from(`YUV4MPEG2 W${WIDTH} H${HEIGHT} F5:1 Ip A1:1 C420jpeg\n`), ...film]));
}
