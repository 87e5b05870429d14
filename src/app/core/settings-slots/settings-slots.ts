import { InjectionToken, Signal, Type } from '@angular/core';
import { SymbolName } from '../../ui-kit/icons/symbol-names';

/** The groups of the settings menu and the entries of each, in their order. */
export const MENU_ORDER = {
  top: ['velino'],
  home: ['rooms-and-devices', 'details', 'people', 'electricity-tariff', 'heat-pump'],
  skills: [
    'sorvo',
    'adaptive-heating',
    'equira-hp',
    'geofencing',
    'valtry',
    'flow-temperature-optimization',
    'weather-adaptation',
    'open-window-detection',
    'smart-schedule',
    'holiday-mode',
    'tendra',
    'air-comfort',
  ],
  notifications: ['notifications', 'appearance'],
  smartHome: ['home-kit', 'alexa'],
  partner: ['services-consent'],
} as const;

interface MenuEntry {
  /** Names the entry and is a segment of its page's path: the entry is marked while that page is open. */
  id: (typeof MENU_ORDER)[keyof typeof MENU_ORDER][number];
  /** Without this signal the entry is always visible. */
  visible?: Signal<boolean | undefined>;
}

export interface SettingsMenuRow extends MenuEntry {
  label: string | Signal<string | undefined>;
  /** A symbol, or the address of a picture with its description. */
  icon: SymbolName | { src: string; alt: string };
  /** Opens the page. The row shows that it is loading until the answer has come. */
  open(): unknown;
  isNew?: boolean;
  /** A word behind the label. */
  marker?: Signal<string | undefined>;
  /** Marks the row, because something behind it needs attention. */
  hasIssue?: Signal<boolean | undefined>;
  /** The picture is covered by the mark of a feature that is switched off. */
  isInactive?: Signal<boolean>;
  loading?: Signal<boolean>;
}

/** An entry that draws itself and handles its own taps. */
export interface SettingsMenuCard extends MenuEntry {
  load(): Promise<Type<unknown>>;
}

export type SettingsMenuEntry = SettingsMenuRow | SettingsMenuCard;

export const SETTINGS_MENU = new InjectionToken<readonly (() => SettingsMenuEntry)[]>('SETTINGS_MENU', {
  factory: () => [],
});

export const skillIcon = (file: string, alt: string): SettingsMenuRow['icon'] => ({
  src: `assets/images/settings/skills/${file}.svg`,
  alt,
});
