/*
 * Checks how the banner service chooses: the order of the checks, a failing check, the quiet time
 * after a dismissal, and the new decision that a dismissal brings about. Each test goes through
 * `decide`, which sets up the banners and collects what the service emits.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { environment } from '../../base/environment';
import { HOME_ENTRIES } from '../../core/features/feature-entries';
import { HomeBannerId } from '../../core/home-slots/home-slots';
import { BannerService, bannerLastDismiss } from '../../ui-kit/notices/banner.service';
import { BannerPriorityListService } from './banner-priority-list.service';

const HOUR = 3_600_000;

/**
 * Sets the last dismissal before the service is created, since the first decision already reads
 * it. The returned array is live and goes on filling as decisions arrive.
 */
function decide(checks: (() => Promise<boolean>)[], lastDismissed?: number) {
  const ids: HomeBannerId[] = ['SALES', 'EQUIRA_HP', 'VLY_READINGS'];
  if (lastDismissed !== undefined) bannerLastDismiss.set(new Date(Date.now() - lastDismissed));
  // The first check belongs to `SALES`, the second to `EQUIRA_HP`. The list is handed over
  // reversed, so the tests pass only if the service sorts it itself.
  const banners = checks
    .map((shouldBeShownFn, index) => ({ id: ids[index], load: async () => Object, shouldBeShownFn }))
    .reverse();
  TestBed.configureTestingModule({ providers: [{ provide: HOME_ENTRIES, useValue: of({ banners }) }] });
  const decisions: (HomeBannerId | undefined)[] = [];
  TestBed.inject(BannerPriorityListService).displayableBanner$.subscribe((decision) => decisions.push(decision));
  return decisions;
}

const yes = async () => true;
const no = async () => false;

beforeEach(() => void vi.useFakeTimers());

it('takes the first banner that is due, and does not ask the others', async () => {
  const last = vi.fn(yes);
  const decisions = decide([no, yes, last]);
  await vi.advanceTimersByTimeAsync(0);
  expect([decisions, last.mock.calls]).toEqual([['EQUIRA_HP'], []]);
});

it('shows none when a check fails', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  // The second check would say yes, but a failure ends the search.
  const decisions = decide([() => Promise.reject(new Error('broken')), yes]);
  await vi.advanceTimersByTimeAsync(0);
  expect(decisions).toEqual([undefined]);
});

// Both sides of each limit: 20 and 25 hours around one day, 29 and 31 seconds around 30 seconds.
it.each([
  ['production', 20 * HOUR, undefined],
  ['production', 25 * HOUR, 'SALES'],
  ['staging', 29_000, undefined],
  ['staging', 31_000, 'SALES'],
])('in %s, %i ms after the last dismissal: %s', async (envName, since, expected) => {
  const before = environment.envName;
  environment.envName = envName;
  const decisions = decide([yes], since);
  await vi.advanceTimersByTimeAsync(0);
  // The environment is shared, so it is restored before the expectation, which may throw.
  environment.envName = before;
  expect(decisions).toEqual([expected]);
});

it('decides again after a dismissal, and then stays quiet', async () => {
  const decisions = decide([yes]);
  await vi.advanceTimersByTimeAsync(0);
  TestBed.inject(BannerService).dismissBanner();
  await vi.advanceTimersByTimeAsync(0);
  expect(decisions).toEqual(['SALES', undefined]);
});
