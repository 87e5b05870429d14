/*
 * Pins down which texts are accepted, how a group reads and is read back, and how a change finds
 * its group in a list that has changed meanwhile.
 */
import { changePanelGroups, fromTexts, isInRange, panelGroupText, toTexts } from './panel-group';

// Capacity is in kilowatts, so 5200 is beyond the limit of 1000.
it.each([
  ['capacity', '5,2', true],
  ['capacity', '0', false],
  ['capacity', '5200', false],
  ['capacity', '1e2', false],
  ['azimuth', ' 0 ', true],
  ['azimuth', '', false],
  ['azimuth', '361', false],
  ['tilt', '-1', false],
  ['tilt', '90.5', false],
] as const)('%s "%s" is accepted: %s', (field, text, isAccepted) => {
  expect(isInRange(field, text)).toBe(isAccepted);
});

it.each([
  [5200, '5.2 kW / 180° / 30° '],
  [4005, '4.005 kW / 180° / 30° '],
  [1_000_000, '1000 kW / 180° / 30° '],
])('a group of %i W reads "%s" and is read back unchanged', (peakCapacityInWatts, text) => {
  const group = { peakCapacityInWatts, azimuthInDegrees: 180, tiltInDegrees: 30 };
  expect([panelGroupText(group), fromTexts(toTexts(group))]).toEqual([text, group]);
});

// Each number is a group of that many kilowatts, and the user always saw 1, 2, 3. Index 1 means
// group 2, which is looked up by its values first. If it is missing, the index counts only while
// the length is still 3.
it.each<[string, number | undefined, number | undefined, number[], number[]]>([
  ['adds a group', undefined, 9, [1, 2, 3], [1, 2, 3, 9]],
  ['changes one that has moved up', 1, 9, [2, 3], [9, 3]],
  ['changes one that was changed elsewhere', 1, 9, [1, 5, 3], [1, 9, 3]],
  ['keeps what is typed into one that is gone', 1, 9, [1, 3], [1, 3, 9]],
  ['removes one that has moved up', 1, undefined, [2, 3], [3]],
  ['removes nothing in the place of one that is gone', 1, undefined, [1, 3], [1, 3]],
])('%s', (_, index, changed, now, expected) => {
  const group = (kilowatts: number) => fromTexts({ capacity: String(kilowatts), azimuth: '180', tilt: '30' });
  const change = { seen: [1, 2, 3].map(group), index, change: changed ? () => group(changed) : undefined };
  expect(changePanelGroups(now.map(group), change)).toEqual(expected.map(group));
});
