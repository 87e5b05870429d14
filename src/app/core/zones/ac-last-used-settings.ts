import { Injectable, inject } from '@angular/core';
import { asJson, storedItem } from '../../base/stored-item';
import { AccountService } from '../account/account.service';
import { AcModeSetting, AcModeSettings, buildAcModeDefaults } from './ac-mode-defaults';
import { AC_MODES, AcMode, ZoneCapabilities, ZoneSetting } from './zone';

/** The mode that was used last in a room, and for each mode what was set in it. */
export type AcLastUsedSettings = AcModeSettings & { mode: AcMode };

/** By home and room, whoever has signed in. */
const lastUsedAcSettings = storedItem(
  'local',
  'lastUsedAcSettings',
  asJson<Record<string, AcModeSettings | undefined>>(),
);

const keyOf = (homeId: number, roomId: number): string => `${homeId}/${roomId}`;

/** The settings that belong to the mode, without on and off. */
export const modeSettingOf = (setting: ZoneSetting): AcModeSetting => {
  const { temperature, fanLevel, verticalSwing, horizontalSwing, light } = setting;
  return { temperature: temperature ?? undefined, fanLevel, verticalSwing, horizontalSwing, light };
};

/** The modes of a zone, in the order of its capabilities. */
export const acModesOf = (capabilities: ZoneCapabilities): AcMode[] =>
  (Object.keys(capabilities) as AcMode[]).filter((key) => AC_MODES.includes(key));

/** Remembers what people set in air-conditioned rooms, so that a mode comes back as it was left. */
@Injectable({ providedIn: 'root' })
export class AcLastUsedSettingsService {
  private readonly account = inject(AccountService);

  buildLastUsedAcSettings(homeId: number, roomId: number, capabilities: ZoneCapabilities): AcLastUsedSettings {
    const stored = lastUsedAcSettings.get()?.[keyOf(homeId, roomId)];
    const modes = acModesOf(capabilities);
    const settings: AcModeSettings = {};
    for (const mode of modes) buildAcModeDefaults(mode, capabilities, settings, stored);
    const proposed = [settings.mode, capabilities.initialStates?.mode, 'COOL' as const];
    return { ...settings, mode: proposed.find((mode) => mode && modes.includes(mode)) ?? modes[0] };
  }

  storeLastUsedAcSetting(roomId: number, setting: ZoneSetting): void {
    const { mode, power } = setting;
    const { homeId } = this.account;
    if (!mode || homeId === undefined) return;
    const all = lastUsedAcSettings.get() ?? {};
    const key = keyOf(homeId, roomId);
    // Switching off says nothing about the mode's values.
    const kept = power === 'ON' ? { [mode]: modeSettingOf(setting) } : {};
    lastUsedAcSettings.set({ ...all, [key]: { ...all[key], ...kept, mode } });
  }
}
