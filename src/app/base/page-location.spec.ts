/*
 * Checks the pageshow handler without leaving the test page: the handler is taken from the spied
 * call and invoked directly with both kinds of event.
 */
import { vi } from 'vitest';
import { ReloadService } from './diagnostics/reload.service';
import { PageLocation } from './page-location';

it('hides the page that has been left and starts it anew when the browser brings it back', () => {
  const reload = vi.spyOn(ReloadService, 'reload').mockReturnValue();
  const listen = vi.spyOn(window, 'addEventListener').mockReturnValue();
  onTestFinished(() => void (document.body.hidden = false));
  // An address that is only a fragment does not load another document.
  new PageLocation().load('#elsewhere');
  const show = listen.mock.calls.find(([name]) => name === 'pageshow')![1] as (event: PageTransitionEvent) => void;

  show(new PageTransitionEvent('pageshow', { persisted: false }));
  // A page that was loaded normally has persisted false and stays as it is.
  expect([reload.mock.calls.length, document.body.hidden]).toEqual([0, false]);
  show(new PageTransitionEvent('pageshow', { persisted: true }));
  expect([reload.mock.calls.length, document.body.hidden]).toEqual([1, true]);
});
