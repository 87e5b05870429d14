import { TestBed } from '@angular/core/testing';
import { NavigationCancel, NavigationCancellationCode, NavigationStart, Router } from '@angular/router';
import { of } from 'rxjs';
import { LoadingScreenService } from './loading-screen.service';

it.each([
  [NavigationCancellationCode.Redirect, [true]],
  [NavigationCancellationCode.GuardRejected, [true, false]],
])('tells a redirect by its code, because production builds give no reason (%i)', (code, expected) => {
  const events = of(new NavigationStart(1, '/'), new NavigationCancel(1, '/', '', code));
  TestBed.configureTestingModule({ providers: [{ provide: Router, useValue: { events } }] });
  const service = TestBed.inject(LoadingScreenService);
  const shown: boolean[] = [];
  // `of` emits during the subscribe call, so an activation after it would come too late for both
  // events.
  service.activate();
  service.isLoading$.subscribe((isLoading) => shown.push(isLoading));
  expect(shown).toEqual(expected);
});
