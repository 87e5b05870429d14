/*
 * Runs `applyScheduleBlock` on whole days written as text and compares the resulting day, also as
 * text. Without a position the changed block is new, with one it replaces that block, and `null`
 * removes it.
 */
import { ScheduleBlockError, applyScheduleBlock } from './apply-schedule-block';

/** "06:00-08:00 a" is a block from six to eight with the value a. Frozen, like the data of the store. */
function block(text: string) {
  // The text splits at the hyphen and the space into three parts, so a value may contain neither.
  const [start, end, value] = text.split(/[- ]/);
  return Object.freeze({ start, end, value });
}

function apply(changed: string | null, day: string, position?: number, minimum = 10, maximum?: number): string {
  return applyScheduleBlock(
    changed ? block(changed) : null,
    day.split(', ').map(block),
    'value',
    position,
    minimum,
    maximum,
  )
    .map(({ start, end, value }) => `${start}-${end} ${value}`)
    .join(', ');
}

const THREE = '00:00-06:00 a, 06:00-22:00 b, 22:00-24:00 c';
const TWO = '00:00-08:00 a, 08:00-24:00 b';

// In the case of the short rest, 08:05-12:00 leaves 08:00-08:05 of b: five minutes, less than the
// minimum of ten, so x starts at 08:00.
it.each<[string, string | null, string, number | undefined, string]>([
  [
    'cuts a block in two',
    '12:00-14:00 x',
    TWO,
    undefined,
    '00:00-08:00 a, 08:00-12:00 b, 12:00-14:00 x, 14:00-24:00 b',
  ],
  ['lets neighbours grow', '07:30-08:30 x', THREE, 1, '00:00-07:30 a, 07:30-08:30 x, 08:30-24:00 c'],
  ['keeps the times of a new value', '06:00-22:00 x', THREE, 1, '00:00-06:00 a, 06:00-22:00 x, 22:00-24:00 c'],
  ['drops a short rest', '08:05-12:00 x', TWO, undefined, '00:00-08:00 a, 08:00-12:00 x, 12:00-24:00 b'],
  ['drops a short block at the end', '23:55-24:00 x', TWO, undefined, TWO],
  ['ends the day', '22:00-24:00 x', TWO, undefined, '00:00-08:00 a, 08:00-22:00 b, 22:00-24:00 x'],
  ['fills the edge with the new value', '02:00-08:00 x', TWO, 0, '00:00-02:00 x, 02:00-08:00 x, 08:00-24:00 b'],
  ['takes the whole day', '00:00-24:00 x', THREE, undefined, '00:00-24:00 x'],
  ['removes the first block', null, THREE, 0, '00:00-22:00 b, 22:00-24:00 c'],
  ['removes a later block', null, THREE, 1, '00:00-22:00 a, 22:00-24:00 c'],
])('%s', (_, changed, day, position, expected) => expect(apply(changed, day, position)).toBe(expected));

it('drops nothing without a minimum', () => {
  // Even the empty rests at 00:00 and 24:00 stay, filled with the new value.
  expect(apply('00:00-24:00 x', TWO, undefined, 0)).toBe('00:00-00:00 x, 00:00-24:00 x, 24:00-24:00 x');
});

it('counts against the maximum only what a new block leaves', () => {
  // 12:00-14:00 cuts b in two, which makes five blocks. From 06:05 the five-minute rest is
  // dropped, which leaves four. The removal passes although two blocks remain against a maximum of
  // one.
  expect(() => apply('12:00-14:00 x', THREE, undefined, 10, 4)).toThrow(
    new ScheduleBlockError('Too many time blocks! Day Schedule can contain up to 4 time blocks'),
  );
  expect(() => apply('06:05-14:00 x', THREE, undefined, 10, 4)).not.toThrow();
  expect(() => apply(null, THREE, 0, 10, 1)).not.toThrow();
});

it('refuses to remove the only block', () => expect(() => apply(null, '00:00-24:00 a', 0)).toThrow(ScheduleBlockError));
