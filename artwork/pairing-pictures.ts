// The pictures of pairing a classic device, and of setting up a thermostat or sensor of the Lumo line.
import type { Theme } from './picture.ts';

/**
 * No dark twin is listed for these files, so each is drawn as one that stands alone.
 */
const scene = (path: string, drawing: string, theme: Theme = 'device') => ({
  path: `${path}.png`,
  drawing: `pairing/${drawing}`,
  theme,
  width: 640,
});
/**
 * The edition picks both the file and the theme, while the drawing stays the same: "qnl-opening"
 * with "eco" gives add-device/pair/qnl-opening.eco.png from pairing/qnl-opening. Without an
 * edition the theme falls back to "device".
 */
const classic = (name: string, edition?: Theme) =>
  scene(`add-device/pair/${name}${edition ? `.${edition}` : ''}`, name, edition);
/**
 * The owner names the file and the look names the drawing. That lets "bz" and "nym" have files of
 * their own, such as bz-lumo-remove-battery-strip.png, from the one drawing
 * bz-nym-lumo-remove-battery-strip.
 */
const lumo = (owner: string, name: string, look = owner) =>
  scene(`installation/${owner}-lumo/${owner}-lumo-${name}`, `${look}-lumo-${name}`);
const permission = (name: string, drawing: string) => ({
  path: `installation/bluetooth/${name}.svg`,
  drawing: `pairing/${drawing}`,
  theme: 'auto' as const,
  inRings: true,
});

export const PAIRING_PICTURES = [
  ...['qnl-opening', 'qnl-powering', 'qnl-pairing', 'bz-pairing', 'nv-power', 'nv-pair-eu', 'nv-pair-uk'].map((name) =>
    classic(name),
  ),
  classic('qnl-opening', 'eco'),
  classic('qnl-pairing', 'eco'),
  classic('bz-pairing', 'black'),

  ...['remove-battery', 'remove-battery-strip', 'power-device', 'select-language'].map((name) => lumo('qnl', name)),
  ...['bz', 'nym'].map((owner) => lumo(owner, 'remove-battery-strip', 'bz-nym')),
  ...['confirm-distance', 'bluetooth-scan', 'bluetooth-device-not-found'].flatMap((name) => [
    lumo('qnl', name),
    lumo('bz-nym', name),
  ]),
  ...['bridge-lumo-needed-qnl', 'bridge-lumo-needed-bz'].map((name) =>
    scene(`installation/bridge-lumo-needed/${name}`, name),
  ),

  permission('bluetooth-icon-ios', 'bluetooth'),
  permission('missing-location-icon-android', 'location'),
  permission('nearby-devices-icon-android', 'nearby'),
  scene('installation/bluetooth/bluetooth-settings-ios', 'bluetooth-settings'),
];
