import { parseDecimal, toTyped } from '../../../base/format-number';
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

export function panelGroupText(group: EquiraPanelGroup): string {
  const { capacity, azimuth, tilt } = toTexts(group);
  return `${capacity} kW / ${azimuth}° / ${tilt}° `;
}
