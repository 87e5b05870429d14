/*
 * Checks with a stubbed API that a refused toggle makes the state service read the settings again
 * without going back to its loading state.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER, Observable, of, throwError } from 'rxjs';
import { FlowTemperatureOptimizationStateService } from './flow-temperature-optimization-state.service';
import { FlowTemperatureOptimizationService } from './flow-temperature-optimization.service';

it('keeps the page in view while it asks what holds after a refused change', async () => {
  const getSettings = vi.fn((): Observable<unknown> => of({ autoAdaptation: { enabled: true } }));
  const api = { getSettings, setAutoAdaptation: () => throwError(() => new Error('refused')) };
  TestBed.configureTestingModule({ providers: [{ provide: FlowTemperatureOptimizationService, useValue: api }] });
  const state = TestBed.inject(FlowTemperatureOptimizationStateService);
  state.load();
  // From here on a read never answers, which holds the service in the middle of its reload, where
  // the last line looks at it.
  getSettings.mockReturnValue(NEVER);
  state.toggleAutoAdaptation();
  await vi.waitFor(() => expect(getSettings).toHaveBeenCalledTimes(2));
  // The refused change was from on to off, so the adaptation is shown as on although the reload
  // has brought nothing.
  expect([state.isLoading(), state.isAdapting()]).toEqual([false, true]);
});
