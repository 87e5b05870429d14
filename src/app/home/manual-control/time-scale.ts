export type TimeChoice =
  { type: 'TIMER'; seconds: number } | { type: 'NEXT_TIME_BLOCK'; seconds: number } | { type: 'MANUAL' };

const MINUTE = 60;
const HOUR = 3600;

const steps = (from: number, to: number, step: number): number[] =>
  Array.from({ length: Math.round((to - from) / step) + 1 }, (_, index) => from + index * step);

/** Fine for the next hour, coarser for the day. */
const TIMERS = [
  ...steps(5 * MINUTE, HOUR, 5 * MINUTE),
  ...steps(1.25 * HOUR, 3 * HOUR, 15 * MINUTE),
  ...steps(3.5 * HOUR, 6 * HOUR, 30 * MINUTE),
  ...steps(7 * HOUR, 24 * HOUR, HOUR),
];

/**
 * All positions of the time slider. The next block stands among the timers, where its time is, and takes the place of a
 * timer that would end with it.
 */
export function timeChoices(nextBlockSeconds: number | undefined, hasInfinityOption: boolean): TimeChoice[] {
  const timers = (isIncluded: (seconds: number) => boolean): TimeChoice[] =>
    TIMERS.filter(isIncluded).map((seconds) => ({ type: 'TIMER', seconds }));
  const next = nextBlockSeconds;
  const choices: TimeChoice[] =
    next === undefined
      ? timers(() => true)
      : [
          ...timers((seconds) => seconds <= next - MINUTE),
          { type: 'NEXT_TIME_BLOCK', seconds: next },
          ...timers((seconds) => seconds >= next + MINUTE),
        ];
  return hasInfinityOption ? [...choices, { type: 'MANUAL' }] : choices;
}

/** The position that comes nearest to the time that remains. */
export function nearestChoice(choices: readonly TimeChoice[], seconds: number): number {
  let nearest = 0;
  let distance = Infinity;
  choices.forEach((choice, index) => {
    if (choice.type === 'MANUAL' || Math.abs(choice.seconds - seconds) >= distance) return;
    nearest = index;
    distance = Math.abs(choice.seconds - seconds);
  });
  return nearest;
}
