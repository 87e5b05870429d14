// The pictures, moving pictures and videos of the Wi-Fi wizards, each for both themes.
import type { Video } from '../video-list.ts';
import { BLUE, BRIDGE, FZ, GREEN, JT, RECEIVER_CLOSE_UP, RED, type Device, type Light, type Point } from './wifi-devices.ts';
import { cross, link, mark, optimiser, phone, router, socket, stage, text, tick, wifiSign } from './wifi-devices.ts';

type Scene = (moment: number) => string;

const MIDDLE = 140;
/** Videos and GIFs cannot be half transparent, so they have the ground of the panel. */
const GROUND = { light: '#f1f4f7', dark: '#15171a' };

const breath = (moment: number) => 0.5 + 0.5 * Math.cos(moment * 2 * Math.PI);
const blink = (moment: number, times: number) => ((moment * times) % 1 < 0.5 ? 1 : 0);
const all = (light: Light): Light[] => [light, light, light];
const on = (x: number, [dx, y]: Point): Point => [x + dx, y];

const discoverable = (device: Device): Scene => (moment) => device.draw(MIDDLE, [[BLUE, breath(moment)]]);

const power = (device: Device): Scene => () => socket([100, device.bottom]) + device.draw(100, [[BLUE, 1]]);

const beside = (device: Device, other: typeof phone, light: (moment: number) => number): Scene => (moment) =>
  other(36) + link(76, 184 - device.halfWidth, moment) + device.draw(200, [[BLUE, light(moment)]]);

const connecting = (device: Device) => beside(device, router, (moment) => blink(moment, 3));

const connected = (device: Device): Scene => () =>
  device.draw(MIDDLE, all([GREEN, 1])) + tick([MIDDLE + device.halfWidth - (device === BRIDGE ? 12 : 4), device === BRIDGE ? 118 : 136]);

const pressWps = (device: Device): Scene => (moment) =>
  device.draw(MIDDLE, [[BLUE, 1]]) + mark(on(MIDDLE, device.wps), 17.5 + 2 * breath(moment));

/** Each hold of buttons is followed by pulsing lights; at the end they blink five times. */
function reset(device: Device, holds: { buttons: Point[]; seconds: number }[], pulsesInTurn = false): Scene {
  return (moment) => {
    const [phase, share] = [Math.floor(moment * (holds.length + 1)), (moment * (holds.length + 1)) % 1];
    const hold = holds[phase];
    if (!hold) return device.draw(MIDDLE, all([BLUE, share < 0.85 ? blink(share / 0.85, 5) : 0]));
    const isHeld = share < 0.7;
    const pulse = (place: number): Light => [BLUE, breath(share * 4 - (pulsesInTurn ? place / 3 : 0))];
    const lights = device.draw(MIDDLE, phase > 0 || !isHeld ? [0, 1, 2].map(pulse) : []);
    if (!isHeld) return lights;
    const marks = hold.buttons.map((button) => mark(on(MIDDLE, button), device === BRIDGE ? 19 : 24, share / 0.7));
    return lights + marks.join('') + text([246, 92], `${Math.ceil(hold.seconds * (1 - share / 0.7))} s`, 20);
  };
}

const RECEIVER_HOLDS = [
  { buttons: [RECEIVER_CLOSE_UP.wps, [28, 112] as Point], seconds: 3 },
  { buttons: [RECEIVER_CLOSE_UP.wps], seconds: 3 },
];

const DISPLAY_WORDS = {
  en: {
    setUp: 'Set up Wi-Fi',
    menu: 'Wi-Fi Connection',
    entries: ['Connect via app', 'Start WPS'],
    waiting: 'Waiting for the app',
    connecting: 'Connecting to Wi-Fi',
    connected: 'Wi-Fi connected',
    failed: 'No connection',
    updating: 'Waiting for update',
  },
  de: {
    setUp: 'WLAN einrichten',
    menu: 'WLAN-Verbindung',
    entries: ['Per App verbinden', 'WPS starten'],
    waiting: 'Warten auf die App',
    connecting: 'Verbinde mit WLAN',
    connected: 'WLAN verbunden',
    failed: 'Keine Verbindung',
    updating: 'Warten auf Update',
  },
};

const WIFI = wifiSign([108, 70], 44, 2.6);
const DOTS = '<path class="sign" d="M98 122h.01M108 122h.01M118 122h.01" stroke-width="4"/>';

function optimiserDisplays(words: (typeof DISPLAY_WORDS)['en']): Record<string, string> {
  const message = (sign: string, line: string) => optimiser(sign + text([108, 108], line, 12));
  const menu = (chosen: number) =>
    optimiser(
      `${text([108, 50], words.menu, 12)}<rect class="body" x="49" y="${62 + chosen * 30}" width="118" height="26" rx="9" stroke-width="1.6"/>` +
        words.entries.map((entry, index) => text([108, 79 + index * 30], entry)).join(''),
    ) + mark([218, 85], 14);
  return {
    home: message(WIFI, words.setUp),
    'connect-to-device-menu': menu(0),
    'wps-menu': menu(1),
    'connect-to-device-wifi': message(`<g transform="translate(75.6 17) scale(.6)">${phone(54)}</g>`, words.waiting),
    'connecting-to-wifi': message(WIFI + DOTS, words.connecting),
    'wifi-connected': message(tick([108, 70]), words.connected),
    'wifi-failed': message(cross([108, 70]), words.failed),
    'waiting-for-update': message(`<path d="M108 54v22m-9-9 9 9 9-9M94 85h28"/>${DOTS}`, words.updating),
  };
}

const LOCAL_NETWORK_SWITCH =
  '<rect class="light" width="280" height="52" rx="12"/>' +
  '<include href="wifi/local-network" x="12" y="10" size="32" line="1.5"/>' +
  '<path class="sign" d="M58 26h96" stroke-width="8" opacity=".45"/>' +
  `<rect x="220" y="12" width="48" height="28" rx="14" fill="${GREEN}" stroke="none"/><circle cx="254" cy="26" r="11.5" fill="#fff" stroke="none"/>`;

function twins(name: string, scene: Scene, format?: 'gif' | 'png', seconds = 2, size?: string): Video[] {
  return (['light', 'dark'] as const).map((theme) => {
    const ground = format === 'png' ? '' : `<path d="M0 0h280v170H0z" fill="${GROUND[theme]}" stroke="none"/>`;
    return {
      path: `installation/${name}${theme === 'dark' ? '-dark' : ''}`,
      width: 840,
      seconds: format === 'png' ? 0 : seconds,
      format,
      withStill: format === 'gif',
      frame: (moment) => stage(theme, ground + scene(moment), size),
    };
  });
}

export const WIFI_SETUP_VIDEOS: Video[] = [
  twins('bridge-lumo/bridge-lumo-connect-to-power', power(BRIDGE), 'png'),
  twins('bridge-lumo/bridge-lumo-discoverable', discoverable(BRIDGE), 'gif', 3),
  twins('bridge-lumo/bridge-lumo-connected-to-phone', beside(BRIDGE, phone, () => 1), 'gif'),
  twins('bridge-lumo/bridge-lumo-connecting', connecting(BRIDGE), 'gif'),
  twins('bridge-lumo/bridge-lumo-connection-failed', (moment) => BRIDGE.draw(MIDDLE, [[RED, blink(moment, 2)]]) + cross([188, 118]), 'gif'),
  twins('bridge-lumo/bridge-lumo-connected', connected(BRIDGE), 'png'),
  twins('bridge-lumo/bridge-wps-button', pressWps(BRIDGE), 'png'),
  twins('bridge-lumo/bridge-lumo-factory-reset', reset(BRIDGE, [{ buttons: [BRIDGE.wps], seconds: 10 }]), undefined, 10),

  ...Object.entries({ 'fz-lumo': FZ, 'jt-lumo': JT }).flatMap(([name, device]) => [
    twins(`${name}/${name}-power-device`, power(device), 'png'),
    twins(`${name}/${name}-discoverable`, discoverable(device), 'gif', 3),
    twins(`${name}/${name}-press-wps`, pressWps(device), 'gif'),
    twins(`${name}/${name}-connecting`, connecting(device), 'gif'),
    twins(`${name}/${name}-connected`, connected(device), 'png'),
  ]),
  twins(
    'uj-lumo/uj-lumo-discoverable-highlighted',
    (moment) => discoverable(RECEIVER_CLOSE_UP)(moment) + mark([MIDDLE - 34, 47], 23),
    'gif',
    3,
  ),
  twins('uj-lumo/uj-lumo-soft-ap-connected', beside(RECEIVER_CLOSE_UP, phone, () => 1), 'gif'),
  twins('uj-lumo/uj-lumo-factory-reset-old', reset(RECEIVER_CLOSE_UP, RECEIVER_HOLDS, true), undefined, 12),
  twins('uj-lumo/uj-lumo-factory-reset-new', reset(RECEIVER_CLOSE_UP, RECEIVER_HOLDS), undefined, 12),

  twins('vlm/vlm-on', () => optimiser(wifiSign([108, 82], 56, 3)), 'png'),
  twins(
    'vlm/vlm-connect-to-power',
    () => `${socket([100, 133])}<g transform="translate(2 22) scale(.7)" stroke-width="3.2">${optimiser(wifiSign([108, 82], 56, 3.2))}</g>`,
    'png',
  ),
  ...Object.entries(DISPLAY_WORDS).flatMap(([locale, words]) =>
    Object.entries(optimiserDisplays(words)).map(([name, body]) => twins(`vlm/vlm-${name}-${locale}`, () => body, 'png')),
  ),

  twins('local-network/local-network-settings', () => LOCAL_NETWORK_SWITCH, 'png', 0, '280 52'),
].flat();
