// The devices that join a Wi-Fi, with their lights and buttons, and what stands around them. The stage is 280 by 170.
import { readFileSync } from 'node:fs';
import { type Theme, composedPicture } from '../picture.ts';

export const BLUE = '#2f9be0';
export const GREEN = '#22b267';
export const RED = '#f0483c';

/** A colour and how brightly it shines, from 0 to 1. */
export type Light = [color: string, strength: number];
export type Point = [x: number, y: number];

const round = (value: number) => +value.toFixed(2);

/** Letters of a bitmap need the font inside the picture. */
const FONT = `<style>@font-face{font-family:Host;font-weight:300 800;src:url(data:font/woff2;base64,${readFileSync(
  new URL('../../node_modules/@fontsource-variable/host-grotesk/files/host-grotesk-latin-wght-normal.woff2', import.meta.url),
  'base64',
)})}text{font-family:Host;font-weight:600;stroke:none}</style>`;

export const stage = (theme: Theme, body: string, size = '280 170'): string =>
  composedPicture({ viewBox: `0 0 ${size}`, lineWidth: 2.25, body: (body.includes('<text') ? FONT : '') + body }, theme);

export const text = ([x, y]: Point, words: string, size = 11, more = 'class="dot" text-anchor="middle"'): string =>
  `<text x="${x}" y="${y}" font-size="${size}" ${more}>${words}</text>`;

export const wifiSign = ([x, y]: Point, size: number, line = 1.3): string =>
  `<include href="icons/wifi" x="${x - size / 2}" y="${y - size / 2}" size="${size}" line="${line}"/>`;

function led([x, y]: Point, [color, strength]: Light = [BLUE, 0], radius = 4): string {
  const disc = (r: number, opacity: number) =>
    `<circle cx="${x}" cy="${y}" r="${round(r)}" fill="${color}" stroke="none" opacity="${round(opacity)}"/>`;
  const off = `<circle class="shade" cx="${x}" cy="${y}" r="${radius}" stroke="#74869a" stroke-width="1"/>`;
  return off + (strength > 0 ? disc(radius * 2.1, strength * 0.3) + disc(radius + 0.6, strength) : '');
}

/** The letters are lines, so that the pictures that stay drawings need no font. */
const wpsButton = ([x, y]: Point, radius = 14): string =>
  `<circle class="shade" cx="${x}" cy="${y}" r="${radius}"/>` +
  `<path transform="translate(${x} ${y}) scale(${round(radius / 14)})" stroke-width="1.3" d="M-9.5-3l1.6 6 1.7-5 1.7 5 1.6-6M-.4 3v-6h1.8a1.8 1.8 0 0 1 0 3.6H-.4M9.2-2.3C8-3.7 5.4-3.1 5.5-1.5c.1 1.9 3.9 1 3.9 3.1 0 1.6-2.9 2-4.1.6"/>`;

const heatingButton = ([x, y]: Point, radius = 10): string =>
  `<circle class="shade" cx="${x}" cy="${y}" r="${radius}"/>` +
  `<path transform="translate(${x} ${y}) scale(${round(radius / 10)})" stroke-width="1.2" d="M0-5.5c.6 2.5 3.6 3.8 3.6 7a3.6 3.6 0 0 1-7.2 0c0-1.2.5-2.2 1.4-3C-1-2 0-3.4 0-5.5z"/>`;

const ledRow = (x: number, y: number, gap: number, lights: Light[], radius?: number): string =>
  [-1, 0, 1].map((place) => led([x + place * gap, y], lights[place + 1], radius)).join('');

export interface Device {
  /** With its middle at `x`. The first light is that of the Wi-Fi. */
  draw(x: number, lights: Light[]): string;
  halfWidth: number;
  /** Measured from the middle. */
  wps: Point;
  /** Where the power cable leaves it. */
  bottom: number;
}

export const BRIDGE: Device = {
  draw: (x, lights) =>
    `<include href="devices/nv-lumo" x="${x - 95}" y="-12" size="190"/>` +
    wpsButton([x, 76]) + wifiSign([x - 22, 33], 14) + ledRow(x, 48, 22, lights),
  halfWidth: 60,
  wps: [0, 76],
  bottom: 160,
};

export const FZ: Device = {
  draw: (x, lights) =>
    `<include href="devices/fz" x="${x - 100}" y="-15" size="200"/>` +
    wpsButton([x, 69]) + heatingButton([x + 34, 69]) + wifiSign([x - 42, 122], 14) + ledRow(x, 123, 24, lights),
  halfWidth: 70,
  wps: [0, 69],
  bottom: 143,
};

export const JT: Device = {
  draw: (x, lights) =>
    `<include href="devices/jt" x="${x - 100}" y="-20" size="200"/>` +
    wpsButton([x, 105]) + heatingButton([x, 73]) + wifiSign([x - 22, 25], 14) + ledRow(x, 40, 22, lights),
  halfWidth: 50,
  wps: [0, 105],
  bottom: 153,
};

/** The lights and buttons that both receivers have, from close by. */
export const RECEIVER_CLOSE_UP: Device = {
  draw: (x, lights) =>
    `<rect class="shade" x="${x - 70}" y="16" width="140" height="138" rx="30" stroke="none"/>` +
    `<rect class="light" x="${x - 70}" y="16" width="128" height="126" rx="26"/>` +
    `<rect x="${x - 70}" y="16" width="140" height="138" rx="30"/><path d="M${x - 70} 78h140"/>` +
    wpsButton([x - 28, 112], 19) + heatingButton([x + 28, 112], 19) + wifiSign([x - 34, 34], 20, 1.6) + ledRow(x, 56, 34, lights, 6),
  halfWidth: 70,
  wps: [-28, 112],
  bottom: 154,
};

/** The optimiser from close by. What its display shows is centred on x = 108, between y = 30 and 138. */
export const optimiser = (display: string): string =>
  `<include href="devices/vlm" x="-10" y="-65" size="300"/>` +
  `<rect class="shade" x="42" y="28" width="132" height="110" rx="20" stroke-width="1.6"/>` +
  [55, 85, 115].map((y) => `<circle class="shade" cx="218" cy="${y}" r="9"/>`).join('') +
  `<path stroke-width="1.6" d="m214.5 56.5 3.5-3.5 3.5 3.5M214.5 113.5l3.5 3.5 3.5-3.5"/><circle class="dot" cx="218" cy="85" r="3"/>` +
  display;

export const phone = (x: number): string =>
  `<rect class="body" x="${x - 21}" y="44" width="42" height="78" rx="10"/><path d="M${x - 5} 113h10"/>${wifiSign([x, 79], 26, 2.25)}`;

export const router = (x: number): string =>
  `<path d="M${x - 16} 78V56M${x + 16} 78V56"/><rect class="body" x="${x - 28}" y="78" width="56" height="26" rx="8"/>` +
  `<circle class="dot" cx="${x - 15}" cy="91" r="3"/><path d="M${x + 6} 91h.01M${x + 15} 91h.01" stroke-width="3"/>`;

/** A socket at the right edge, and the cable that runs to it. */
export const socket = ([x, y]: Point): string =>
  `<rect class="body" x="204" y="52" width="60" height="60" rx="16"/><circle class="shade" cx="234" cy="82" r="19"/>` +
  `<path class="sign" d="M${x} ${y}V160q0 7 8 7H222q12 0 12-12V95"/><circle class="body" cx="234" cy="82" r="13"/>` +
  `<path d="m235.5 75.5-5 7h7l-5 7" stroke-width="1.6"/>`;

/** Dots between two things. One after the other swells while `moment` runs. */
export const link = (from: number, to: number, moment?: number): string =>
  [0, 1, 2, 3]
    .map((index) => {
      const swell = moment === undefined ? 0.5 : Math.max(0, 1 - Math.abs(moment * 6 - 1 - index));
      return `<circle cx="${round(from + ((to - from) * index) / 3)}" cy="84" r="${round(1.6 + swell * 1.6)}" fill="#74869a" stroke="none"/>`;
    })
    .join('');

/** A ring around what is to be pressed or watched. It closes as `share` goes from 0 to 1. */
export const mark = ([x, y]: Point, radius: number, share = 1): string =>
  `<circle cx="${x}" cy="${y}" r="${round(radius)}" stroke="#ffa900" stroke-width="7" opacity=".3"/>` +
  `<circle cx="${x}" cy="${y}" r="${round(radius)}" stroke="#ffa900" stroke-width="3" pathLength="1" ` +
  `stroke-dasharray="${round(share)} 1" transform="rotate(-90 ${x} ${y})"/>`;

export const tick = ([x, y]: Point): string =>
  `<circle class="done" cx="${x}" cy="${y}" r="14"/><path class="tick" d="m${x - 6} ${y + 0.5} 4 4 8-9"/>`;

export const cross = ([x, y]: Point): string =>
  `<circle cx="${x}" cy="${y}" r="14" fill="#c81e1e" stroke="none"/><path class="tick" d="m${x - 5} ${y - 5} 10 10m0-10-10 10"/>`;
