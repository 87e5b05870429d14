// This function runs in the browser: its text becomes part of a script, so it holds all that it uses.

/** The part of the world that shows: its top left corner in pixels of the whole world at this zoom, and its size. */
export interface Viewport {
  left: number;
  top: number;
  width: number;
  height: number;
  zoom: number;
}

/** An endless town of winding streets, parks and ponds, as path data by class. A place always looks the same. */
export function drawGround({ left, top, width, height, zoom }: Viewport): Record<string, string> {
  const BLOCK_AT_ZOOM_16 = 76;
  const block = BLOCK_AT_ZOOM_16 * 2 ** (zoom - 16);
  /** From afar only every fourth street shows, and from further away every sixteenth. */
  const step = block >= 30 ? 1 : block >= 7.5 ? 4 : block >= 1.8 ? 16 : 64;

  const corner = (column: number, row: number): string => {
    const x = column + 0.9 * Math.sin(row * 0.31) + 0.22 * Math.sin(column * 1.3) + 3 * Math.sin(row * 0.043);
    const y = row + 0.9 * Math.sin(column * 0.23) + 0.22 * Math.sin(row * 1.7) + 3 * Math.sin(column * 0.037);
    return `${(x * block - left).toFixed(1)} ${(y * block - top).toFixed(1)}`;
  };
  const range = (from: number, length: number): number[] => {
    const first = Math.floor((from / block - 5) / step) * step;
    return Array.from({ length: Math.ceil((length / block + 10) / step) + 2 }, (_, index) => first + index * step);
  };
  const [columns, rows] = [range(left, width), range(top, height)];

  const paths = { park: '', water: '', street: '', road: '' };
  const kindOf = (line: number) => (line % (step * 4) === 0 ? 'road' : 'street');
  for (const column of columns) paths[kindOf(column)] += `M${rows.map((row) => corner(column, row)).join('L')}`;
  for (const row of rows) paths[kindOf(row)] += `M${columns.map((column) => corner(column, row)).join('L')}`;
  for (const column of columns)
    for (const row of rows) {
      const chance = Math.abs(Math.sin(column * 12.9898 + row * 78.233) * 43758.5453) % 1;
      if (chance > 0.11) continue;
      const [right, bottom] = [column + step, row + step];
      const corners = [corner(column, row), corner(right, row), corner(right, bottom), corner(column, bottom)];
      paths[chance < 0.02 ? 'water' : 'park'] += `M${corners.join('L')}Z`;
    }
  return paths;
}
