/*
 * Builds a usable setting for one air conditioning mode from remembered values, the zone's initial
 * states and fixed defaults. The caller runs it once per mode with the same target, which gathers
 * the results.
 */
import {
  TemperatureUnit,
  UiTemperature,
  celsiusToFahrenheit,
  homeTemperatureUnit,
} from '../../base/temperature/temperature';
import { AcMode, AcOptions, ZoneCapabilities } from './zone';

export type AcModeSetting = Pick<AcOptions, (typeof OPTIONS)[number]> & { temperature?: UiTemperature };

/** A complete setting for each mode of a zone, and the mode that is chosen. */
export type AcModeSettings = Partial<Record<AcMode, AcModeSetting>> & { mode?: AcMode };

/**
 * The setting type above is derived from this list, so a new entry extends both the type and the
 * loop that fills it.
 */
const OPTIONS = ['fanLevel', 'verticalSwing', 'horizontalSwing', 'light'] as const;

const DEFAULT_CELSIUS: Partial<Record<AcMode, number>> = { AUTO: 22, HEAT: 22, COOL: 24, DRY: 24 };

/**
 * Rounds to whole degrees in Fahrenheit: 22 °C is 71.6 and becomes 72. A mode without a default
 * gives undefined.
 */
function defaultTemperature(mode: AcMode): number | undefined {
  const celsius = DEFAULT_CELSIUS[mode];
  return celsius && homeTemperatureUnit() === TemperatureUnit.FAHRENHEIT
    ? Math.round(celsiusToFahrenheit(celsius))
    : celsius;
}

/** Fills `target` for one mode: from the current setting where it has values, else from what the zone proposes. */
export function buildAcModeDefaults(
  mode: AcMode,
  capabilities: ZoneCapabilities,
  target: AcModeSettings,
  current?: AcModeSettings,
): void {
  const entry = capabilities[mode];
  if (!entry) return;
  // The chosen mode is taken over just when the zone offers it; otherwise the target's mode stays
  // as it was.
  if (current?.mode === mode) target.mode = mode;

  const initial = capabilities.initialStates?.modes?.[mode];
  const setting: AcModeSetting = (target[mode] = {});
  if (entry.temperatureScale) {
    // The first truthy value wins, so a 0 falls through like a missing one. The scale's minimum
    // comes last and guarantees a number.
    const value =
      current?.[mode]?.temperature?.value ||
      initial?.temperature?.[homeTemperatureUnit()] ||
      defaultTemperature(mode) ||
      entry.temperatureScale.min;
    setting.temperature = { value, precision: entry.temperatureScale.step };
  }
  for (const option of OPTIONS) {
    const offered = entry[option];
    if (!offered?.length) continue;
    // A wanted value counts only if the zone offers it. With LEVEL1 and AUTO on offer, a
    // remembered LEVEL3 is passed over and an initial AUTO is taken; failing both, the first offer
    // is used.
    const wanted = [current?.[mode]?.[option], initial?.[option]];
    setting[option] = wanted.find((value) => value && offered.includes(value)) ?? offered[0];
  }
}
