/*
 * Runs the countdown on fake time and checks which values a subscriber sees and how often the end
 * is told. `setUp` subscribes to `termination$` before `init`, because the countdown runs, and
 * tells its end, only while someone listens to it.
 */
import { TestBed } from '@angular/core/testing';
import { TerminationCountdown, TerminationTimeService } from './termination-time.service';

const ago = (ms: number): Date => new Date(Date.now() - ms);

function setUp() {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [TerminationTimeService] });
  const service = TestBed.inject(TerminationTimeService);
  const shown: TerminationCountdown[] = [];
  const expired = vi.fn();
  service.termination$.subscribe((countdown) => shown.push(countdown));
  service.getOnTimeExpired().subscribe(expired);
  return { service, shown, expired, durations: () => shown.map(({ duration }) => duration) };
}

// An age of 12,700 ms counts as 12 whole seconds, so 600 becomes 588. With 5 seconds left and 9
// gone the result is held at 0.
it.each([
  ['counts from when the room was loaded', 600, 12_700, 588],
  ['begins at its end when the time has passed', 5, 9000, 0],
])('%s, and tells once when it is over', async (_, remainingTimeInSeconds, age, first) => {
  const { service, expired, durations } = setUp();
  service.init({ type: 'TIMER', remainingTimeInSeconds, resolvedTimestamp: ago(age) });
  expect(durations()).toEqual([first]);
  // Zero is shown for a full second before the end is told, so one millisecond earlier nothing may
  // have been called.
  await vi.advanceTimersByTimeAsync(first * 1000 + 999);
  // From 588 down to 0 makes 589 values, none left out or repeated.
  expect([durations().at(0), durations().at(-1), durations().length]).toEqual([first, 0, first + 1]);
  expect(expired).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(expired).toHaveBeenCalledTimes(1);
});

it('stands still without an end, and while another end is being chosen', async () => {
  const { service, shown, expired, durations } = setUp();
  service.init({ type: 'MANUAL', resolvedTimestamp: ago(0) });
  await vi.advanceTimersByTimeAsync(5000);
  expect(durations()).toEqual([NaN]);
  service.pause();
  service.updateTermination({ type: 'TIMER', duration: 3909 });
  await vi.advanceTimersByTimeAsync(5000);
  expect(shown[1]).toEqual({
    type: 'TIMER',
    duration: 3909,
    durationAsI18nString: { shortVersion: '1H 05M 09s', ariaVersion: '1 hour 05 minutes' },
  });
  // `init` lifts the pause, so this timer runs. The slice skips NaN and 3909.
  service.init({ type: 'TIMER', remainingTimeInSeconds: 2, resolvedTimestamp: ago(0) });
  await vi.advanceTimersByTimeAsync(5000);
  expect(durations().slice(2)).toEqual([2, 1, 0]);
  expect(expired).toHaveBeenCalledTimes(1);
});
