import { deepCopy } from '../../base/values';
import { Room } from '../../core/rooms/room';
import { AcLastUsedSettings, modeSettingOf } from '../../core/zones/ac-last-used-settings';
import { AcModeCapabilities, ZoneCapabilities, ZoneSetting } from '../../core/zones/zone';

/** An air-conditioned room with what it can do and what was set in it last. */
export type AcRoom = Room & { acCapabilities: ZoneCapabilities; lastUsedSettings: AcLastUsedSettings };

/** What the room can do in its mode. */
export const abilitiesOf = ({ acCapabilities, setting }: AcRoom): AcModeCapabilities =>
  (setting.mode && acCapabilities[setting.mode]) ?? {};

const LISTED = ['verticalSwing', 'horizontalSwing', 'fanLevel'] as const;
const OPTIONS = ['light', 'fanLevel', 'verticalSwing', 'horizontalSwing'] as const;

/** Whether the capabilities can be those of a room with this setting. */
export function fitsCapabilities(setting: ZoneSetting, capabilities: ZoneCapabilities): boolean {
  if (setting.power === 'OFF') return true;
  const entry = setting.mode && capabilities[setting.mode];
  if (!entry) return false;
  const fits = (option: (typeof LISTED)[number]): boolean => {
    const value = setting[option];
    const offered = entry[option];
    return offered ? !!value && offered.includes(value) : !value;
  };
  return LISTED.every(fits) && !!setting.light === !!entry.light;
}

/**
 * Fits a setting, in place, to what its mode can do: what the mode does not know goes, what is missing comes from the
 * values used last.
 */
export function fitToMode(setting: ZoneSetting, { acCapabilities, lastUsedSettings }: AcRoom): void {
  if (setting.power === 'OFF') {
    delete setting.temperature;
    for (const option of OPTIONS) delete setting[option];
    return;
  }
  const entry = setting.mode && acCapabilities[setting.mode];
  const lastUsed = setting.mode && lastUsedSettings[setting.mode];
  if (!entry?.temperatureScale) delete setting.temperature;
  else if (!setting.temperature && lastUsed?.temperature) setting.temperature = deepCopy(lastUsed.temperature);
  for (const option of OPTIONS) {
    if (!entry?.[option]) delete setting[option];
    else if (!setting[option] && lastUsed?.[option]) setting[option] = lastUsed[option];
  }
}

/** A room that is off shows the mode and the values that it comes back with. */
export function toAcRoom(room: Room, acCapabilities: ZoneCapabilities, lastUsed: AcLastUsedSettings): AcRoom {
  const setting = deepCopy(room.setting);
  const { mode } = setting;
  if (setting.power === 'ON' && mode) {
    const lastUsedSettings = { ...lastUsed, mode, [mode]: modeSettingOf(setting) };
    return { ...room, setting, acCapabilities, lastUsedSettings };
  }
  const remembered = { ...lastUsed[lastUsed.mode], mode: lastUsed.mode };
  return { ...room, setting: { ...setting, ...remembered }, acCapabilities, lastUsedSettings: lastUsed };
}
