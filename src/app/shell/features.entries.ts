/*
 * Merges what the features contribute to shared places into one list per kind. The imports are
 * static, so whoever loads the result loads the entries of all these features with it.
 */
import { inAppMessageEntries } from '../background/in-app-messages/in-app-messages.entries';
import { careEntries } from '../care/care.entries';
import { FeatureEntries } from '../core/features/feature-entries';
import { homeEntries } from '../home/home.entries';
import { equiraEntries } from '../heat-pump/equira/equira.entries';
import { heatPumpEntries } from '../heat-pump/heat-pump.entries';
import { tariffEntries } from '../tariffs/tariffs.entries';
import { energyEntries } from '../energy/energy.entries';
import { scheduleEntries } from '../schedules/schedules.entries';
import { presenceEntries } from '../presence/presence.entries';
import { settingsEntries } from '../settings/settings.entries';
import { subscriptionEntries } from '../subscriptions/subscriptions.entries';

/**
 * The order here is the order within each merged list: tiles of `homeEntries` come before those of
 * `scheduleEntries`.
 */
const FEATURES: FeatureEntries[] = [
  // One line for each file of entries.
  homeEntries,
  inAppMessageEntries,
  scheduleEntries,
  presenceEntries,
  settingsEntries,
  subscriptionEntries,
  heatPumpEntries,
  equiraEntries,
  tariffEntries,
  energyEntries,
  careEntries,
];

/**
 * `Required` makes the compiler ask for a line here when `FeatureEntries` gains a kind. The `[]`
 * defaults matter, as a feature without that kind would otherwise add an undefined item.
 */
export const allEntries: Required<FeatureEntries> = {
  tiles: FEATURES.flatMap(({ tiles = [] }) => tiles),
  notices: FEATURES.flatMap(({ notices = [] }) => notices),
  extras: FEATURES.flatMap(({ extras = [] }) => extras),
  banners: FEATURES.flatMap(({ banners = [] }) => banners),
  popups: FEATURES.flatMap(({ popups = [] }) => popups),
  demoTiles: FEATURES.flatMap(({ demoTiles = [] }) => demoTiles),
  menu: FEATURES.flatMap(({ menu = [] }) => menu),
};
