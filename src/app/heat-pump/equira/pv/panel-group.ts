import { parseDecimal, toTyped } from '../../../base/format-number';
import { deepEqual } from '../../../base/values';
import { EquiraPanelGroup } from '../../../core/equira/equira';

/** A panel group as it is typed: kilowatts and degrees. */
export type PanelGroupTexts = Record<'capacity' | 'azimuth' | 'tilt', string>;

const RANGES = { capacity: [0.1, 1000], azimuth: [0, 360], tilt: [0, 90] } as const;

const parse = (text: string): number => parseDecimal(text) ?? NaN;

export const isInRange = (field: keyof PanelGroupTexts, text: string): boolean =>
  parse(text) >= RANGES[field][0] && parse(text) <= RANGES[field][1];

export const toTexts = (group: EquiraPanelGroup): PanelGroupTexts => ({
  capacity: toTyped(group.peakCapacityInWatts / 1000),
  azimuth: toTyped(group.azimuthInDegrees),
  tilt: toTyped(group.tiltInDegrees),
});

export const fromTexts = ({ capacity, azimuth, tilt }: PanelGroupTexts): EquiraPanelGroup => ({
  peakCapacityInWatts: Math.round(parse(capacity) * 1000),
  azimuthInDegrees: parse(azimuth),
  tiltInDegrees: parse(tilt),
});

interface GroupChange {
  seen: readonly EquiraPanelGroup[];
  index?: number;
  change?: (stored?: EquiraPanelGroup) => EquiraPanelGroup;
}

/**
 * Changes the group that the user has opened, removes it when no change is given, or adds a group when none was opened.
 * Groups have no ids, and the list may have been changed elsewhere since the user saw it.
 */
export function changePanelGroups(
  groups: readonly EquiraPanelGroup[],
  { seen, index, change }: GroupChange,
): EquiraPanelGroup[] {
  const opened = index === undefined ? undefined : seen[index];
  const same = groups.findIndex((one) => deepEqual(one, opened));
  const place = same < 0 && groups.length === seen.length ? index : same;
  const changed = groups.flatMap((one, at) => (at === place ? (change?.(one) ?? []) : one));
  return change && !groups[place ?? -1] ? [...changed, change()] : changed;
}

export function panelGroupText(group: EquiraPanelGroup): string {
  const { capacity, azimuth, tilt } = toTexts(group);
  return `${capacity} kW / ${azimuth}° / ${tilt}° `;
}
