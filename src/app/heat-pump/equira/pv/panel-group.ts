import { parseDecimal, toTyped } from '../../../base/format-number';
import { reapplyEdits } from '../../../base/reapply-edits';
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

/**
 * Puts the group in the place of the one that the user has opened, removes that one when none is given, or adds the group
 * when none was opened. Groups have no ids, and the list may have been changed elsewhere since the user saw it.
 */
export function changePanelGroups(
  groups: readonly EquiraPanelGroup[],
  { seen, index, group }: { seen: readonly EquiraPanelGroup[]; index?: number; group?: EquiraPanelGroup },
): EquiraPanelGroup[] {
  const opened = index === undefined ? undefined : seen[index];
  const same = groups.findIndex((one) => deepEqual(one, opened));
  const place = same < 0 && groups.length === seen.length ? index : same;
  const merge = (one: EquiraPanelGroup) => (group ? reapplyEdits(group, opened ?? one, one) : []);
  const changed = groups.flatMap((one, at) => (at === place ? merge(one) : one));
  return group && !groups[place ?? -1] ? [...changed, group] : changed;
}

export function panelGroupText(group: EquiraPanelGroup): string {
  const { capacity, azimuth, tilt } = toTexts(group);
  return `${capacity} kW / ${azimuth}° / ${tilt}° `;
}
