/*
 * Runs injectLeave against a real router with a mocked location, to pin down where leaving ends
 * and that a double tap counts once. Each test first builds a history with visit() and then leaves
 * from its last address. Only the web view is a stub, except in the last test, which replaces the
 * stacks too.
 */
import { Location } from '@angular/common';
import { provideLocationMocks } from '@angular/common/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter, withRouterConfig } from '@angular/router';
import { WebViewService } from '../bridge/web-view.service';
import { injectLeave } from './leave';
import { StackRouter } from './stack-router.service';

@Component({ template: '' })
class PageComponent {}

const page = (path: string) => ({ path, component: PageComponent });
const SETTINGS = '/main/settings';
const ROOMS = `${SETTINGS}/rooms`;
const ROOM = `${ROOMS}/room/1`;
const SKILL = `${SETTINGS}/skills/holiday`;

async function visit([first, ...others]: string[], to?: string) {
  // "rooms" has a page of its own through its first child, while "skills" only groups others and
  // must be skipped on the way up.
  const settings = [
    { path: 'rooms', children: [page(''), page('room/:id')] },
    { path: 'skills', children: [page('holiday')] },
  ];
  const routes = [{ path: 'main', children: [page('home'), { ...page('settings'), children: settings }] }];
  const goBack = () => TestBed.inject(Location).back();
  TestBed.configureTestingModule({
    providers: [
      provideRouter(routes, withRouterConfig({ canceledNavigationResolution: 'computed' })),
      provideLocationMocks(),
      { provide: WebViewService, useValue: { goBack, isOnEntryUrl: () => false } },
    ],
  });
  const router = TestBed.inject(Router);
  // Nothing bootstraps the router here, so without this listener it would not follow
  // Location.back().
  router.setUpLocationChangeListener();
  // The first address replaces the initial history entry, so a visit to one address has nothing
  // behind it.
  await router.navigateByUrl(first, { replaceUrl: true });
  for (const url of others) await router.navigateByUrl(url);
  return { router, leave: TestBed.runInInjectionContext(() => injectLeave(() => to)) };
}

// In the first case a second step back would end at "/main/home". Staying on the skill page shows
// that the second tap was ignored.
it.each([
  ['back in the history', ['/main/home', SKILL, ROOM], undefined, SKILL],
  ['to the page that is named', [SKILL, ROOM], SETTINGS, SETTINGS],
  ['to the page above one that was opened cold', [ROOM], undefined, ROOMS],
  ['past a group that is no page', [SKILL], undefined, SETTINGS],
  ['home from the top of a tab', [SETTINGS], undefined, '/main/home'],
])('a double tap leads %s', async (_where, visited, to, expected) => {
  const { router, leave } = await visit(visited, to);
  leave();
  leave();
  await vi.waitFor(() => expect(router.url).toBe(expected));
});

it('climbs on from a page that was opened cold', async () => {
  const { router, leave } = await visit([ROOM]);
  // Waiting matters, as leave() does nothing until the running navigation has ended.
  for (const expected of [ROOMS, SETTINGS]) {
    leave();
    await vi.waitFor(() => expect(router.url).toBe(expected));
  }
});

it('pops the stack once, whatever page is named', async () => {
  const pop = vi.fn();
  const stacks = { active: () => true, canPop: () => true, popRouteIfActiveOrHistoryBack: pop };
  // Overrides must be set before visit() injects anything, because TestBed refuses them
  // afterwards.
  TestBed.overrideProvider(StackRouter, { useValue: stacks });
  const { leave } = await visit([ROOM], SETTINGS);
  leave();
  leave();
  expect(pop).toHaveBeenCalledOnce();
});
