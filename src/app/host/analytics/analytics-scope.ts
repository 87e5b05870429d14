/*
 * Gives a screen short functions for its usage events and adds the category to each. Events pass
 * through one queue, which is emptied at once if the category is known and otherwise by an effect
 * when it becomes known.
 */
import { effect, inject, untracked } from '@angular/core';
import { AnalyticsService, EventParameters } from './analytics.service';

type Track = (value?: string, parameters?: EventParameters) => void;

export interface AnalyticsScope {
  track(action: string, value?: string, parameters?: EventParameters): void;
  shown: Track;
  clicked: Track;
  closed: Track;
}

/** The usage events of one screen. Where its category depends on the home, events wait until that is known. */
export function analyticsScope(category: string | (() => string | undefined)): AnalyticsScope {
  const analytics = inject(AnalyticsService);
  const currentCategory = typeof category === 'string' ? () => category : category;
  const waiting: [action: string, parameters: EventParameters][] = [];

  const sendWaiting = (known: string | undefined): void => {
    // splice(0) empties the queue as it hands the events over, so none is sent twice.
    if (known) for (const [action, parameters] of waiting.splice(0)) analytics.trackEvent(action, known, parameters);
  };
  if (typeof category !== 'string') effect(() => sendWaiting(category()));

  const track: AnalyticsScope['track'] = (action, value, parameters) => {
    waiting.push([action, { ...parameters, ...(value !== undefined && { event_value: value }) }]);
    // Untracked, so that an effect which tracks an event does not come to depend on the category.
    sendWaiting(untracked(currentCategory));
  };
  return {
    track,
    shown: (...details) => track('shown', ...details),
    clicked: (...details) => track('clicked', ...details),
    closed: (...details) => track('closed', ...details),
  };
}
