/*
 * Checks that an event tracked before its category is known goes out once the category arrives,
 * and that a later event goes out alone.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { analyticsScope } from './analytics-scope';
import { AnalyticsService } from './analytics.service';

it('holds events back until their category is known, and sends each once', () => {
  const trackEvent = vi.fn();
  TestBed.configureTestingModule({ providers: [{ provide: AnalyticsService, useValue: { trackEvent } }] });
  const category = signal<string | undefined>(undefined);
  const analytics = TestBed.runInInjectionContext(() => analyticsScope(category));
  analytics.shown();
  category.set('velino');
  // Runs the effect that sends what was waiting.
  TestBed.tick();
  analytics.clicked('close');
  expect(trackEvent.mock.calls).toEqual([
    ['shown', 'velino', {}],
    ['clicked', 'velino', { event_value: 'close' }],
  ]);
});
