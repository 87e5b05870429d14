/** One still picture as a GIF. `pixels` are bytes of red, green, blue and opacity; faint pixels become transparent. */
export function encodeGif(pixels: Uint8Array, width: number, height: number): Buffer {
  const { palette, indexes } = quantize(pixels);
  // GIF stores numbers of two bytes with the low byte first: 600 becomes 88, 2.
  const word = (value: number) => [value & 255, value >> 8];
  return Buffer.concat([
    Buffer.from('GIF89a', 'latin1'),
    Buffer.from([...word(width), ...word(height), 0xf7, 0, 0]),
    palette,
    // Graphic control: colour 0 is transparent.
    Buffer.from([0x21, 0xf9, 4, 1, 0, 0, 0, 0]),
    Buffer.from([0x2c, 0, 0, 0, 0, ...word(width), ...word(height), 0, 8]),
    compress(indexes),
    Buffer.from([0, 0x3b]),
  ]);
}

/** Drawings have few colours: the 255 most frequent ones, rounded to 5 bits, hold all but stray edge pixels. */
function quantize(pixels: Uint8Array): { palette: Buffer; indexes: Uint8Array } {
  const count = new Map<number, number>();
  const keys = new Int32Array(pixels.length / 4);
  for (let i = 0; i < keys.length; i++) {
    const [red, green, blue, opacity] = pixels.subarray(i * 4, i * 4 + 4);
    // Five bits per channel packed into one number: 255, 128, 0 becomes 31, 16, 0 and so 32256. No
    // colour can be -1, which marks a transparent pixel.
    keys[i] = opacity < 128 ? -1 : ((red >> 3) << 10) | ((green >> 3) << 5) | (blue >> 3);
    count.set(keys[i], (count.get(keys[i]) ?? 0) + 1);
  }
  // Transparent pixels have entry 0 to themselves and must not take one of the 255 places for
  // colours.
  count.delete(-1);
  const colors = [...count].sort((a, b) => b[1] - a[1]).map(([key]) => key);
  const kept = colors.slice(0, 255);
  const channels = (key: number) => [(key >> 10) & 31, (key >> 5) & 31, key & 31];
  const distance = (a: number, b: number) => {
    const other = channels(b);
    return channels(a).reduce((sum, value, index) => sum + (value - other[index]) ** 2, 0);
  };
  const nearest = (key: number) => kept.reduce((best, next) => (distance(key, next) < distance(key, best) ? next : best));
  // Every colour gets an entry from 1 to 255. Those beyond the 255 most frequent borrow the entry
  // of the nearest kept one; of equally near ones the more frequent wins, as it comes first.
  const index = new Map(colors.map((key, at) => [key, (at < 255 ? at : kept.indexOf(nearest(key))) + 1]));
  const palette = Buffer.alloc(768);
  // Stretches 0 to 31 back to 0 to 255, so 16 becomes 132 and white stays pure white.
  kept.forEach((key, at) => palette.set(channels(key).map((value) => Math.round((value * 255) / 31)), (at + 1) * 3));
  return { palette, indexes: Uint8Array.from(keys, (key) => (key === -1 ? 0 : index.get(key)!)) };
}

/** The format's LZW: codes of growing width, in blocks of up to 255 bytes. */
function compress(indexes: Uint8Array): Buffer {
  const CLEAR = 256;
  const bytes: number[] = [];
  let bits = 0;
  let held = 0;
  let width = 9;
  let next = CLEAR + 2;
  let codes = new Map<number, number>();
  const put = (code: number) => {
    // Codes are packed from the lowest bit up. Fewer than 8 bits are left over from the call
    // before, so a code of 12 bits always fits.
    held |= code << bits;
    for (bits += width; bits >= 8; bits -= 8, held >>>= 8) bytes.push(held & 255);
  };
  put(CLEAR);
  let prefix = indexes[0];
  for (const value of indexes.subarray(1)) {
    // A known sequence is named by its code, so that code and the next pixel identify the longer
    // sequence.
    const key = (prefix << 8) | value;
    const known = codes.get(key);
    if (known !== undefined) {
      prefix = known;
      continue;
    }
    put(prefix);
    if (next < 4096) {
      // The width grows only after the prefix is out, when code 512, 1024 or 2048 is assigned. A
      // decoder widens at the same point; a step earlier or later would garble the rest.
      if (next === 1 << width) width++;
      codes.set(key, next++);
    } else {
      // Codes end at 12 bits. The clear code still goes out at the old width, before the table and
      // the width start afresh.
      put(CLEAR);
      codes = new Map();
      width = 9;
      next = CLEAR + 2;
    }
    prefix = value;
  }
  put(prefix);
  put(CLEAR + 1);
  if (bits) bytes.push(held & 255);
  const blocks: Buffer[] = [];
  for (let at = 0; at < bytes.length; at += 255) {
    const block = bytes.slice(at, at + 255);
    blocks.push(Buffer.from([block.length, ...block]));
  }
  return Buffer.concat(blocks);
}
