import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { readDrawing } from './drawing.ts';

/** The editions of a device are themes of their own; bitmaps cannot follow the page. */
export type Theme = 'light' | 'dark' | 'auto' | 'device' | 'black' | 'eco';

interface Colors {
  ink: string;
  body: string;
  shade: string;
  /** Each ring lightens what lies below it, so they fit pages and panels alike. */
  halo: [string, string, string];
  warm: [string, string, string];
}

const light: Colors = {
  ink: '#0f2235',
  body: '#fff',
  shade: '#dfe6ec',
  halo: ['#fff', '#ffffff5a', '#ffffff3a'],
  warm: ['#ffb95c', '#ffd49a', '#ffe7c6'],
};
const dark: Colors = {
  ink: '#f1f4f7',
  body: '#1b1c1f',
  shade: '#2a2c30',
  halo: ['#ffffff06', '#ffffff05', '#ffffff06'],
  warm: ['#6b4310', '#402b10', '#241b10'],
};
const COLORS: Record<Exclude<Theme, 'auto'>, Colors> = {
  light,
  dark,
  device: light,
  black: { ...light, ink: '#d5dbe1', body: '#3b3e44', shade: '#25272b' },
  eco: { ...light, body: '#f4efe4', shade: '#ddd4c0' },
};

const rules = ({ ink, body, shade, halo, warm }: Colors, root = 'svg', inside = ''): string =>
  `${root}{color:${ink}}${inside}.body,${inside}.light{fill:${body}}${inside}.shade{fill:${shade}}` +
  halo.map((color, index) => `${inside}.halo-${index + 1}{fill:${color}}`).join('') +
  warm.map((color, index) => `${inside}.warm-${index + 1}{fill:${color}}`).join('');

const SHAPES =
  'svg{fill:none;stroke:currentColor;stroke-linecap:round;stroke-linejoin:round}.dot{fill:currentColor;stroke:none}' +
  '.light,[class^=halo],[class^=warm]{stroke:none}.trail{stroke-dasharray:.1 7}' +
  // Signs between devices show on light and on dark ground.
  '.sign{stroke:#74869a}.done{fill:#0f7444;stroke:none}.tick{stroke:#fff}' +
  // Bridges are white, whatever the edition of the device beside them.
  '.white{color:#0f2235}.white .light{fill:#fff}.white .shade{fill:#dfe6ec}';

/** A bitmap without a dark twin is shown on light and on dark ground. There its outline has the colour of the signs. */
const ALONE = '.white,svg{color:#5d7389}.dot{fill:#0f2235}';
const BLACK_ALONE = '.white{color:#5d7389}.white .dot{fill:#0f2235}';

function style(theme: Theme, isAlone = false): string {
  // Safari shows pictures without regard to the colour scheme. There the page asks for "picture.svg#dark".
  const colors =
    theme === 'auto'
      ? `${rules(light)}@media (prefers-color-scheme:dark){${rules(dark)}}${rules(dark, ':target', ':target ')}`
      : rules(COLORS[theme]);
  return `<style>${colors}${SHAPES}${isAlone ? (theme === 'black' ? BLACK_ALONE : ALONE) : ''}</style>`;
}

interface Source {
  viewBox: string;
  lineWidth: number;
  body: string;
}

function read(name: string): Source {
  if (/^\w*icons\//i.test(name)) return { ...readDrawing(name), lineWidth: 1.75 };
  const file = join(import.meta.dirname, 'pictures', `${name}.svg`);
  const match = /^<svg[^>]* viewBox="([^"]+)" stroke-width="([^"]+)">\s*([\s\S]*?)\s*<\/svg>\s*$/.exec(
    readFileSync(file, 'utf8'),
  );
  if (!match) throw new Error(`${file}: expected one <svg> with viewBox and stroke-width`);
  const [, viewBox, lineWidth, body] = match;
  return { viewBox, lineWidth: Number(lineWidth), body: body.replace(/\n\s*/g, '').replace(/<include ([^>]*)\/>/g, include) };
}

/** `<include href="devices/bz" x="4" y="8" size="60"/>` places another drawing; `line` is its line width in pixels. */
function include(_: string, attributes: string): string {
  const get = (name: string) => new RegExp(`${name}="([^"]*)"`).exec(attributes)?.[1];
  const source = read(get('href')!);
  const scale = Number(get('size')) / Number(source.viewBox.split(' ')[2]);
  const line = Number(get('line') ?? 2.25) / scale;
  return (
    `<g transform="translate(${get('x')} ${get('y')}) scale(${+scale.toFixed(4)})" stroke-width="${+line.toFixed(3)}">` +
    `${source.body}</g>`
  );
}

const RINGS =
  '<circle class="halo-3" cx="88" cy="88" r="87.5"/><circle class="halo-2" cx="88" cy="88" r="60"/>' +
  '<circle class="halo-1" cx="88" cy="88" r="35"/>';

/** A symbol as a file of its own. Shown with `<use href="….svg#icon">`, it takes the text colour of its place. */
export function symbolFile(name: string): string {
  const { viewBox, body } = readDrawing(name);
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" id="icon" viewBox="${viewBox}" fill="none" stroke="currentColor" ` +
    `stroke-width="1.75" stroke-linecap="round" stroke-linejoin="round">${body}</svg>\n`
  );
}

interface Options {
  inRings?: boolean;
  turned?: boolean;
  shownAt?: number;
  isAlone?: boolean;
}

export function picture(name: string, theme: Theme, options: Options = {}): string {
  const source: Source = options.inRings
    ? { viewBox: '0 0 176 176', lineWidth: 2, body: RINGS + include('', `href="${name}" x="70" y="70" size="36" line="2.1"`) }
    : read(name);
  const [, , width, height] = source.viewBox.split(' ').map(Number);
  const body = options.turned
    ? `<g transform="rotate(-90 ${width / 2} ${height / 2})">${source.body}</g>`
    : source.body;
  const lineWidth = options.shownAt ? +((2.25 * width) / options.shownAt).toFixed(3) : source.lineWidth;
  return composedPicture({ ...source, lineWidth, body }, theme, options.isAlone);
}

/** A drawing that a script has composed. Like those in files it may include others. */
export function composedPicture({ viewBox, lineWidth, body }: Source, theme: Theme, isAlone?: boolean): string {
  const [, , width, height] = viewBox.split(' ');
  return (
    `<svg xmlns="http://www.w3.org/2000/svg"${theme === 'auto' ? ' id="dark"' : ''} width="${width}" height="${height}" ` +
    `viewBox="${viewBox}" stroke-width="${lineWidth}">${style(theme, isAlone)}${body.replace(/<include ([^>]*)\/>/g, include)}</svg>\n`
  );
}
