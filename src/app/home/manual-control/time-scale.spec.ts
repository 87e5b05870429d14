/*
 * Checks where the next block lands among the timers, that each timed choice is found again from
 * its own seconds, and what stands at both ends of the scale.
 */
import { nearestChoice, timeChoices } from './time-scale';

const HOUR = 3600;

// In the second case 7220 seconds lie within a minute of the two-hour timer at 7200, so that timer
// gives way.
it.each([
  ['between two timers', 1.1 * HOUR, [HOUR, 1.1 * HOUR, 1.25 * HOUR]],
  ['in place of the timer that ends with it', 2 * HOUR + 20, [1.75 * HOUR, 2 * HOUR + 20, 2.25 * HOUR]],
])('offers the next block %s', (_, next, around) => {
  const choices = timeChoices(next, true);
  const at = choices.findIndex(({ type }) => type === 'NEXT_TIME_BLOCK');
  expect(choices.slice(at - 1, at + 2)).toEqual(
    around.map((seconds, index) => ({ type: index === 1 ? 'NEXT_TIME_BLOCK' : 'TIMER', seconds })),
  );
  // The slider comes to stand where it was let go.
  expect(
    choices.flatMap((choice, index) =>
      choice.type === 'MANUAL' ? [] : nearestChoice(choices, choice.seconds) - index,
    ),
  ).toEqual(Array(choices.length - 1).fill(0));
});

it('ends with a whole day, or with no end where that is offered', () => {
  expect(timeChoices(undefined, false).at(-1)).toEqual({ type: 'TIMER', seconds: 24 * HOUR });
  // No timer is short enough to precede a block that starts now.
  expect(timeChoices(0, true).at(0)).toEqual({ type: 'NEXT_TIME_BLOCK', seconds: 0 });
  expect(timeChoices(0, true).at(-1)).toEqual({ type: 'MANUAL' });
});
