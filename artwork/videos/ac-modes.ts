// An air conditioner and its control, in the two modes in which they work together.
import { picture } from '../picture.ts';

export type Theme = 'light' | 'dark';

/** The colours of a card, on which the videos lie. */
export const COLORS = {
  light: { ground: '#ffffff', ink: '#0f2235', faint: '#74869a', band: '#dfe6ec', air: '#2f9be0' },
  dark: { ground: '#1b1c1f', ink: '#f1f4f7', faint: '#74869a', band: '#2a2c30', air: '#5cb8f5' },
};

const TURN = 2 * Math.PI;
const clamp = (value: number) => Math.min(1, Math.max(0, value));

/** `blows` from 0 to 1; `swing` in degrees. The air leaves the unit in rings. */
function scene(theme: Theme, moment: number, blows: number, swing: number, between: string): string {
  const { ground, ink, air } = COLORS[theme];
  const control = Buffer.from(picture('devices/uj', theme)).toString('base64');
  const rings = [0, 1, 2].map((index) => {
    const age = (moment * 4 + index / 3) % 1;
    const [y, half] = [94 + age * 54, 26 + age * 22];
    const opacity = blows * Math.sin(age * Math.PI);
    return `<path d="M${260 - half} ${y}q${half} ${10 + age * 12} ${2 * half} 0" opacity="${opacity.toFixed(3)}"/>`;
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" width="360" height="180" viewBox="0 0 360 180" fill="none"
    stroke="${ink}" stroke-width="2.25" stroke-linecap="round" stroke-linejoin="round">
    <path d="M0 0h360v180H0z" fill="${ground}" stroke="none"/>
    <image x="52" y="26" width="64" height="64" href="data:image/svg+xml;base64,${control}"/>
    <rect x="200" y="34" width="120" height="48" rx="10"/><path d="M216 70h88"/>
    <circle cx="302" cy="49" r="3.2" fill="${ink}" stroke="none" opacity="${blows.toFixed(3)}"/>
    <g stroke="${air}" transform="rotate(${swing.toFixed(2)} 260 70)">${rings.join('')}</g>${between}</svg>`;
}

/** A command travels from the control to the unit while `progress` goes from 0 to 1. */
export const command = (theme: Theme, progress: number): string =>
  [0, 1, 2, 3, 4]
    .map((index) => {
      const glow = clamp(1 - Math.abs(progress * 8 - 2 - index) / 2);
      return `<circle cx="${130 + index * 13}" cy="58" r="${(1.4 + glow * 1.6).toFixed(2)}" fill="${COLORS[theme].faint}" stroke="none"/>`;
    })
    .join('');

/** The control sends a setting, and the unit runs and swings by itself. */
export const standardMode = (theme: Theme) => (moment: number) =>
  scene(theme, moment, 1, 14 * Math.sin(moment * TURN), command(theme, moment * 4));

/** The temperature moves within its range, and the control switches the unit at both ends. */
export const thermostatMode = (theme: Theme) => (moment: number) => {
  const { ink, band } = COLORS[theme];
  const height = (at: number) => (130 - 14 * Math.cos((at - 0.12) * TURN)).toFixed(2);
  const points = Array.from({ length: 41 }, (_, index) => `${44 + index * 2} ${height(moment - 1 + index / 40)}`);
  const curve =
    `<rect x="34" y="110" width="102" height="40" rx="8" fill="${band}" stroke="none"/><path d="M${points.join('L')}"/>` +
    `<circle cx="124" cy="${height(moment)}" r="4" fill="${ink}" stroke="none"/>`;
  const blows = clamp((moment - 0.1) * 20) - clamp((moment - 0.6) * 20);
  return scene(theme, moment, blows, 0, command(theme, (moment % 0.5) * 8) + curve);
};
