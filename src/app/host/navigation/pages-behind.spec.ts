/*
 * Checks how replacing the open page and going back work on the browser's own history, as the
 * stacks are never activated here. `visit` builds up a history page by page, and the tests then
 * move in it through `Location`. Such moves reach the router later, so the tests poll its address.
 */
import { Location } from '@angular/common';
import { provideLocationMocks } from '@angular/common/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationStart, Router, provideRouter, withRouterConfig } from '@angular/router';
import { StackRouter } from './stack-router.service';

@Component({ template: '' })
class PageComponent {}

const HOME = '/main/home';
const ROOM = `${HOME}/zoneV2/1`;
const OTHER_ROOM = `${HOME}/zoneV2/2`;

// The pages that were opened one after the other. Then the home screen takes the place of the last, and the user goes back.
it.each([
  ['past the pages of a closed panel', ['/main/more', HOME, ROOM, `${ROOM}/schedule`], '/main/more'],
  ['to another tab that was visited in between', [HOME, '/main/settings', ROOM], '/main/settings'],
  ['from a panel that was opened by its address', ['/main/more', ROOM], '/main/more'],
])('the browser goes back %s', async (_where, visited, expected) => {
  // In the first row home is at position 1 and the open page at 3, with only pages of the home tab
  // between, so the way is two steps back. The other rows replace the open page where it is:
  // settings lies between, or home was never visited.
  const { router, stackRouter } = await visit(visited);
  expect(await stackRouter.replaceRouteIfActive([HOME], { replaceUrl: true })).toBe(true);
  expect(router.url).toBe(HOME);
  TestBed.inject(Location).back();
  await vi.waitFor(() => expect(router.url).toBe(expected));
});

it('opens what was tapped while the browser was still on its way back', async () => {
  const { router, stackRouter } = await visit([HOME, ROOM]);
  // Not awaited, so that the next line falls into the moment before the step back arrives.
  const closing = stackRouter.replaceRouteIfActive([HOME], { replaceUrl: true });
  void stackRouter.pushRouteIfActive([OTHER_ROOM]);
  await closing;
  // `closing` covers only the step back; the tapped page is opened again after it.
  await vi.waitFor(() => expect(router.url).toBe(OTHER_ROOM));
  TestBed.inject(Location).back();
  await vi.waitFor(() => expect(router.url).toBe(HOME));
});

it('tells one step back from a longer way and from a step forward', async () => {
  const { router, stackRouter } = await visit([HOME, ROOM, OTHER_ROOM]);
  const answers: boolean[] = [];
  // Asked at the start, while the noted position is still that of the page being left. From
  // position 2 the steps lead to 1, 2 and 0, and only the first is exactly one lower.
  router.events.subscribe((event) => event instanceof NavigationStart && answers.push(stackRouter.isGoingBack()));
  for (const [steps, url] of [
    [-1, ROOM],
    [1, OTHER_ROOM],
    [-2, HOME],
  ] as const) {
    TestBed.inject(Location).historyGo(steps);
    await vi.waitFor(() => expect(router.url).toBe(url));
  }
  expect(answers).toEqual([true, false, false]);
});

async function visit(visited: string[]) {
  // The visited pages are kept in session storage and would carry over from the test before.
  sessionStorage.clear();
  // The router writes its page numbers into the history state only with `computed`. Without them
  // every position would be 0.
  TestBed.configureTestingModule({
    providers: [
      provideRouter(
        [{ path: '**', component: PageComponent }],
        withRouterConfig({ canceledNavigationResolution: 'computed' }),
      ),
      provideLocationMocks(),
    ],
  });
  const router = TestBed.inject(Router);
  const stackRouter = TestBed.inject(StackRouter);
  // Without this the router would not notice `back` and `historyGo`.
  router.setUpLocationChangeListener();
  // Takes over the initial history entry, so that an index in `visited` is also the position in
  // the history.
  await router.navigateByUrl(visited[0], { replaceUrl: true });
  for (const url of visited.slice(1)) await router.navigateByUrl(url);
  return { router, stackRouter };
}
