import { fromTexts, isInRange, panelGroupText, toTexts } from './panel-group';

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
