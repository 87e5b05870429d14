// The remote control of an air conditioner comes near the control, and sends it a signal.
import { picture } from '../picture.ts';
import { COLORS, type Theme, command } from './ac-modes.ts';

const image = (drawing: string, theme: Theme, x: number, y: number, width: number, height: number): string =>
  `<image x="${x.toFixed(2)}" y="${y}" width="${width}" height="${height}" ` +
  `href="data:image/svg+xml;base64,${Buffer.from(picture(drawing, theme)).toString('base64')}"/>`;

const scene = (theme: Theme, remoteX: number, more: string): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="320" height="180" viewBox="0 0 320 180" fill="none"
    stroke="${COLORS[theme].faint}" stroke-width="2.25" stroke-linecap="round" stroke-linejoin="round">
    <path d="M0 0h320v180H0z" fill="${COLORS[theme].ground}" stroke="none"/>
    ${image('frim/remote', theme, remoteX, 32, 48, 116)}${image('devices/uj', theme, 179, 35, 110, 110)}${more}</svg>`;

export const matchingStart = (theme: Theme) => (moment: number) => {
  const x = 52 - 26 * Math.cos(moment * 2 * Math.PI);
  return scene(theme, x, `<path d="M${(x + 60).toFixed(2)} 90H182m-7-7 7 7-7 7"/>`);
};

/** A ring runs out of the power button, and the signal follows it. */
export const matchingPressButton = (theme: Theme) => (moment: number) => {
  const age = (moment + 0.15) % 1;
  const ring = `<circle cx="84" cy="90" r="${(8 + age * 26).toFixed(2)}" opacity="${Math.max(0, 1 - age * 2.2).toFixed(3)}"/>`;
  return scene(theme, 60, `${ring}<g transform="translate(-4 32)">${command(theme, moment * 1.4)}</g>`);
};
