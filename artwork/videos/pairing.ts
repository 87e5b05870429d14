// What the hands do with a thermostat or sensor: powering it, and resetting it. And the symbol that says it is ready.
import { picture } from '../picture.ts';
import type { Theme } from '../picture.ts';

/**
 * Takes the place in the loop from 0 to 1 and returns bare SVG content, which `stage` wraps and
 * styles. Each scene wraps its shifted time with `% 1`, so 1 draws the same as 0.
 */
type Scene = (moment: number) => string;

/** The colours of a card in a panel. */
const GROUNDS = { '': '#ffffff', '-dark': '#222428' };
const YELLOW = '#ffa900';
const FR = '<path d="M88 58V42h9M88 50h7M103 58V42h5a4.5 4.5 0 0 1 0 9h-5m5 0 5 7"/>';

/** From 0 before `from` to 1 after `to`, gently. */
function phase(moment: number, from: number, to: number): number {
  // `from` must be below `to`, since equal values would divide by zero.
  const part = Math.min(1, Math.max(0, (moment - from) / (to - from)));
  // The slope is zero at both ends, so movements start and stop without a jerk. Halfway, a part of
  // 0.5 gives 0.25 * 2 = 0.5.
  return part * part * (3 - 2 * part);
}
/**
 * The fades lie outside the range: 0.3 to 0.72 starts to show at 0.26 and is gone at 0.76.
 */
const during = (moment: number, from: number, to: number, fade = 0.04) =>
  phase(moment, from - fade, from) - phase(moment, to, to + fade);
const faded = (opacity: number, body: string) => `<g opacity="${opacity.toFixed(3)}">${body}</g>`;

const place = (name: string, x: number, y: number, scale = 1) =>
  `<g transform="translate(${x} ${y}) scale(${scale})" stroke-width="${2.25 / scale}">` +
  `${picture(name, 'device').replace(/^.*<\/style>|<\/svg>\s*$/g, '')}</g>`;

/** The tip of the finger is at the given point. */
const hand = (x: number, y: number, pressed: number) =>
  faded(pressed, place('pairing/hand', x - 21, y - 3 + 10 * (1 - pressed), 1.1));

const pressedButton = (x: number, y: number, pressed: number) =>
  `<circle class="dot" cx="${x}" cy="${y}" r="3"/>` +
  faded(pressed, `<circle cx="${x}" cy="${y}" r="6.5" stroke="${YELLOW}" stroke-width="3"/>`);

function stage(body: string, theme: Theme, ground = 'none'): string {
  // The style depends on the theme alone, so the drawing named here has no influence on it.
  const style = /<style>.*<\/style>/.exec(picture('pairing/hand', theme))![0];
  return (
    '<svg xmlns="http://www.w3.org/2000/svg" width="200" height="120" viewBox="0 0 200 120" stroke-width="2.25">' +
    `${style}<path d="M0 0h200v120H0z" fill="${ground}" stroke="none"/>${body}</svg>\n`
  );
}

/** The backplate swings up, and the strip slides out. The loop begins with both half done, which is its still. */
const activate: Scene = (start) => {
  const moment = (start + 0.5) % 1;
  const open = phase(moment, 0.08, 0.34) - phase(moment, 0.86, 0.98);
  // The last factor is 1 before moment 0.97 and 0 from then on. It puts the strip back while it is
  // invisible, as it has faded out by 0.76.
  const pulled = phase(moment, 0.44, 0.7) * Math.ceil(0.97 - moment);
  const cells = [58, 74, 90].map((x) => `<rect class="shade" x="${x}" y="52" width="12" height="42" rx="4"/>`);
  const strip =
    `<g transform="translate(${(pulled * 46).toFixed(1)})"><path d="M84 66h50a7 7 0 0 1 0 14H84z" fill="#2f9be0" stroke="none"/>` +
    '<path class="sign" d="M128 92h18m-6-6 6 6-6 6"/></g>';
  // Later parts cover earlier ones, so the backplate comes last and hides cells and strip while
  // closed. Fully open, it is squeezed to 0.3 of its height.
  return (
    `<rect class="body" x="34" y="16" width="92" height="92" rx="26"/>${cells.join('')}` +
    faded(during(moment, 0.3, 0.72), strip) +
    `<g transform="translate(0 ${(12 + 2 * open).toFixed(2)}) scale(1 ${(1 - 0.7 * open).toFixed(3)})">` +
    `${place('pairing/back', 30, 0)}</g>`
  );
};

const wallDevice = (display: string) =>
  `${place('devices/bz-lumo', 30, -14, 3.5)}<circle class="body" cx="100" cy="56" r="26.25"/>` +
  `<g transform="translate(0 6)">${display}</g>`;

/** All three buttons are held until "FR" shows. Old firmware wants that confirmed with the middle one. */
const resetWallDevice =
  (confirms: boolean): Scene =>
  (start) => {
    // The loop opens at 0.35, with the buttons held and the text already showing.
    const moment = (start + 0.35) % 1;
    const all = during(moment, 0.08, confirms ? 0.4 : 0.6);
    // Starts to show at 0.5, after `all` has ended at 0.44, so their sum for the middle button
    // stays within 1.
    const middle = confirms ? during(moment, 0.54, 0.8) : 0;
    // Each step is 1/32 of the loop, a quarter of a second in the film of 8 seconds. The text is
    // hidden in odd steps, first from 0.78125 to 0.8125.
    const isBlinking = confirms && moment > 0.76 && Math.floor(moment * 32) % 2 === 1;
    return (
      wallDevice(faded(isBlinking ? 0 : during(moment, 0.34, 0.94), FR)) +
      [80, 100, 120].map((x) => pressedButton(x, 91, x === 100 ? all + middle : all)).join('') +
      hand(101, 94, middle)
    );
  };

/** The battery goes out and in. The screen is held until text shows, and again until the circle is complete. */
const resetRadiatorThermostat: Scene = (start) => {
  const moment = (start + 0.8) % 1;
  // The battery is out by 0.12 and back by 0.24, before the view starts to change at 0.27.
  const gap = 22 * (phase(moment, 0.04, 0.12) - phase(moment, 0.16, 0.24));
  const battery =
    '<path class="shade" d="M138 44h14a7 7 0 0 1 7 7v18a7 7 0 0 1-7 7h-14z"/><path class="shade" d="M110 30h4a26 30 0 0 1 0 60h-4z"/>' +
    `<g transform="translate(${-gap.toFixed(1)})"><path class="body" d="M110 30H84a30 30 0 0 0 0 60h26z"/>` +
    '<path d="m88 47-8 14h12l-8 14"/><path class="sign" d="M70 22c4-12 24-12 28 0m2-9-2 9-9-3"/></g>';
  const circle = phase(moment, 0.66, 0.88);
  // Rounding `circle` up hides the ring entirely at 0, where the round line ends would still leave
  // a dot. With a path length of 1, the dash is the closed share itself.
  const screen =
    place('pairing/knob', 50, 6) +
    faded(during(moment, 0.32, 0.48), '<circle cx="100" cy="50" r="7" stroke-width="3.5"/>') +
    faded(during(moment, 0.52, 0.94), '<path d="M86 46h28M91 54h18"/>') +
    faded(
      Math.ceil(circle),
      `<circle cx="100" cy="56" r="26" stroke="${YELLOW}" stroke-width="4" pathLength="1" ` +
        `stroke-dasharray="${circle.toFixed(3)} 1" transform="rotate(-90 100 56)"/>`,
    ) +
    hand(102, 66, during(moment, 0.39, 0.53) + during(moment, 0.66, 0.89));
  // The two opacities add up to 1, so one view fades into the other, and the battery is back when
  // the loop wraps.
  const fromFront = during(moment, 0.31, 0.96);
  return faded(1 - fromFront, battery) + faded(fromFront, screen);
};

const blinking = (name: string, device: string) => ({
  path: `installation/${name}`,
  width: 600,
  seconds: 1,
  format: 'webp' as const,
  withStill: true,
  // The sign shows for the first 0.6 of the loop, so the still, taken at moment 0, includes it. No
  // ground is passed, which leaves the picture transparent.
  frame: (moment: number) => stage(device + (moment < 0.6 ? place('pairing/nearby', 82, 38, 1.5) : ''), 'device'),
});

/**
 * Makes two videos of each scene, with the key of the ground as the ending of the path. Only the
 * ground differs between them; the device keeps its theme.
 */
const film = (path: string, seconds: number, scene: Scene, theme: Theme = 'device') =>
  Object.entries(GROUNDS).map(([twin, ground]) => ({
    path: path + twin,
    width: 600,
    seconds,
    frame: (moment: number) => stage(scene(moment), theme, ground),
  }));

export const PAIRING_VIDEOS = [
  ...film('add-device/pair/bz-ye-activating-device', 5, activate),
  ...film('add-device/pair/bz-ye-activating-device.black', 5, activate, 'black'),
  ...film('installation/qnl-lumo/qnl-lumo-factory-reset', 10, resetRadiatorThermostat),
  ...film('installation/bz-nym-lumo/bz-nym-lumo-factory-reset-old', 8, resetWallDevice(true)),
  ...film('installation/bz-nym-lumo/bz-nym-lumo-factory-reset-new', 5, resetWallDevice(false)),
  blinking('qnl-lumo/qnl-lumo-ready-to-connect', place('pairing/knob', 50, 6)),
  blinking('bz-lumo/bz-lumo-connect-device', wallDevice('')),
  blinking('nym-lumo/nym-lumo-connect-device', wallDevice('')),
];
