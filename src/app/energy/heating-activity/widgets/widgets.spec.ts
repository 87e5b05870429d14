/*
 * Renders the two heating activity widgets with stubbed services and checks their text, their
 * button and the total of the day. The stubs live at module level and are put into the TestBed
 * before each test, so a test steers a widget by setting what getRunningTimes returns before it
 * creates one. From there show and total render a fresh widget and read its DOM, while the
 * day-change test drives a single widget through a shift of the clock.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Observable, Subject, of, throwError } from 'rxjs';
import { AppHiddenStatusService } from '../../../base/app-hidden-status.service';
import { formatNow } from '../../../base/time/format-date';
import { TavikService } from '../../../core/care/tavik.service';
import { HomeFacade } from '../../../core/home/home.facade';
import { RoomFacade } from '../../../core/rooms/room.facade';
import { VELINO_AVAILABLE } from '../../../core/skills/home-skills';
import { NavigationHelper } from '../../../host/navigation/navigation-helper';
import { StackRouter } from '../../../host/navigation/stack-router.service';
import { ColorThemeService } from '../../../ui-kit/theme/color-theme.service';
import { HeatingActivityUpsellingWidgetComponent, HeatingActivityWidgetComponent } from '../../index';

const getRunningTimes = vi.fn<() => Observable<unknown>>();
const pushRouteIfActive = vi.fn();
const onShown$ = new Subject<void>();
const room = (name: string, percentage: number) => ({ name, activityDataPoints: { heatingPower: { percentage } } });
/**
 * One running time that starts at midnight of the given day. The default of 5400 seconds is the "1
 * h 30 min" that the tests expect.
 */
const answer = (day: string, runningTimeInSeconds = 5400) =>
  of({ runningTimes: [{ startTime: `${day}T00:00:00`, runningTimeInSeconds }] });

/**
 * The DOM is read only once the fixture is stable, since before that the stubbed answers may not
 * have reached the template.
 */
async function show(component: Type<unknown>): Promise<HTMLElement> {
  const fixture = TestBed.createComponent(component);
  await fixture.whenStable();
  return fixture.nativeElement as HTMLElement;
}
/**
 * Creates a new widget at each call, so whatever survives from one call to the next is held
 * outside the component.
 */
const total = async () => (await show(HeatingActivityWidgetComponent)).querySelector('.total')?.textContent;

beforeEach(() => {
  const parts = [
    [TavikService, { getRunningTimes }],
    [AppHiddenStatusService, { onShown$ }],
    [HomeFacade, { home$: of() }],
    [RoomFacade, { rooms$: of([room('Bath', 0), room('Study', 40)]) }],
    [StackRouter, { pushRouteIfActive }],
    [NavigationHelper, { heatingActivityPath: () => '/activity' }],
    [VELINO_AVAILABLE, of(true)],
    [ColorThemeService, { isDark$: of(false) }],
  ];
  TestBed.configureTestingModule({ providers: parts.map(([provide, useValue]) => ({ provide, useValue })) });
});

test('the widget lists the rooms that heat and leads to the page', async () => {
  getRunningTimes.mockReturnValue(of({}));
  const widget = await show(HeatingActivityWidgetComponent);
  // textContent joins name and percentage without a space. Bath stands at 0 percent and must be
  // missing.
  expect([...widget.querySelectorAll('li')].map((row) => row.textContent)).toEqual(['Study40%']);
  widget.querySelector('button')!.click();
  expect(pushRouteIfActive).toHaveBeenCalledWith(['/activity'], { queryParams: { animate: true } });
});

// The order of the four answers matters. The first failure finds no total of today and gives "--",
// while the second follows a good answer and must still give its 1 h 30 min.
test('neither a failure nor an earlier day passes for today’s total, and a failed renewal keeps it', async () => {
  getRunningTimes.mockReturnValue(answer('2020-01-01'));
  expect(await total()).toBe('0 h');
  getRunningTimes.mockReturnValue(throwError(() => new Error('offline')));
  expect(await total()).toBe('--');
  getRunningTimes.mockReturnValue(answer(formatNow('YYYY-MM-DD')));
  expect(await total()).toBe('1 h 30 min');
  getRunningTimes.mockReturnValue(throwError(() => new Error('offline')));
  expect(await total()).toBe('1 h 30 min');
});

test.each([
  ['comes back on another day', () => onShown$.next()],
  ['stays open over night', () => vi.advanceTimersByTime(60_000)],
])('the total is that of today when the page %s', async (_, happens) => {
  // Just the date and the intervals are faked, and before the widget exists, so that an interval
  // it starts can be advanced by hand. Timeouts stay real.
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] });
  getRunningTimes.mockReturnValue(answer(formatNow('YYYY-MM-DD')));
  const fixture = TestBed.createComponent(HeatingActivityWidgetComponent);
  await fixture.whenStable();
  // Moves the clock by 24 hours before the next answer is built, so that formatNow puts the new
  // day into it. 7200 seconds read as "2 h", which tells the new total from the old 1 h 30 min.
  vi.setSystemTime(Date.now() + 86_400_000);
  getRunningTimes.mockReturnValue(answer(formatNow('YYYY-MM-DD'), 7200));
  happens();
  await fixture.whenStable();
  expect((fixture.nativeElement as HTMLElement).querySelector('.total')?.textContent).toBe('2 h');
});

test('the locked widget names the subscription of the home', async () => {
  expect((await show(HeatingActivityUpsellingWidgetComponent)).textContent).toContain('With Velino you can monitor');
});
