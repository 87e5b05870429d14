/*
 * Drives the directive through a real router: a list page is opened, scrolled to 800, left and
 * opened again, and the tests look at the scroll calls that follow. Intervals are fake, so the
 * wait for the right height stands still until a test advances the time, and the height can be
 * given after the navigation.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { ScrollTrackerDirective } from './scroll-tracker.directive';
import { ScrollTrackerService } from './scroll-tracker.service';

const waits = signal(false);

@Component({
  imports: [ScrollTrackerDirective],
  template: '<div id="list" appScrollTracker [scrollTrackerWaitOnCustomEvent]="waits()"></div>',
})
class ListPageComponent {
  readonly waits = waits;
}

@Component({ template: '' })
class OtherPageComponent {}

@Component({ imports: [ScrollTrackerDirective], template: '<div appScrollTracker></div>' })
class NamelessPageComponent {}

/** jsdom has no sizes: the height is given, and scrolling is remembered. */
function giveHeight(height: () => number): unknown[] {
  const scrolls: unknown[] = [];
  const list = document.getElementById('list')!;
  Object.defineProperty(list, 'scrollHeight', { get: height });
  list.scrollTo = (options) => void scrolls.push(options);
  return scrolls;
}

async function leaveAt800AndReturn(height: () => number) {
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'list', component: ListPageComponent },
        { path: 'other', component: OtherPageComponent },
      ]),
    ],
  });
  // The matrix parameter differs on the return, so the position has to be found regardless of it.
  const harness = await RouterTestingHarness.create('/list;tab=1');
  document.getElementById('list')!.scrollTop = 800;
  // The directive saves the offset as this navigation starts, so it must be set before.
  await harness.navigateByUrl('/other');
  // In place before the return, during which the directive starts its interval; other timers stay
  // real.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  await harness.navigateByUrl('/list;tab=2');
  return giveHeight(height);
}

describe('ScrollTrackerDirective', () => {
  beforeEach(() => waits.set(false));

  it('returns to the exact place once the content is tall enough', async () => {
    let looks = 0;
    // Each tick reads the height once: four times 500, then 900 at the fifth, just before a fifth
    // failure would end the waiting.
    const scrolls = await leaveAt800AndReturn(() => (++looks < 5 ? 500 : 900));
    vi.advanceTimersByTime(50);
    expect(scrolls).toEqual([{ top: 800, behavior: 'smooth' }]);
  });

  it('ends at the bottom when the content stays shorter', async () => {
    // Five ticks fail, and the sixth settles for the height of 500.
    const scrolls = await leaveAt800AndReturn(() => 500);
    vi.advanceTimersByTime(50);
    expect(scrolls).toEqual([{ top: 500, behavior: 'smooth' }]);
  });

  it('waits for the page when asked to', async () => {
    waits.set(true);
    const scrolls = await leaveAt800AndReturn(() => 900);
    const service = TestBed.inject(ScrollTrackerService);
    service.triggerScrollById('another');
    vi.advanceTimersByTime(50);
    expect(scrolls).toEqual([]);
    service.triggerScrollById('list');
    vi.advanceTimersByTime(50);
    expect(scrolls).toHaveLength(1);
  });

  it('cannot tell containers apart without an id', () => {
    TestBed.configureTestingModule({ providers: [provideRouter([])] });
    const fixture = TestBed.createComponent(NamelessPageComponent);
    // The id is checked once the view is ready, so the first change detection throws.
    expect(() => fixture.detectChanges()).toThrow('ScrollTrackerDirective cannot work without an element id on: ');
  });
});
