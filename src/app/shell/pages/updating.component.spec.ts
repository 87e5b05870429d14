import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { OFFLINE_WORKER } from '../../background/offline-worker/offline-worker';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { UpdatingComponent } from './updating.component';

it.each([
  ['a new version', () => Promise.resolve(true), 1],
  ['no answer', () => new Promise(() => undefined), 0],
])('ends on the home screen after %s', async (_what, checkForUpdate, reloads) => {
  vi.useFakeTimers();
  const reload = vi.spyOn(ReloadService, 'reload').mockReturnValue();
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: '**', children: [] }]),
      { provide: OFFLINE_WORKER, useValue: { checkForUpdate } },
    ],
  });
  TestBed.createComponent(UpdatingComponent);
  await vi.advanceTimersByTimeAsync(16_000);
  expect(TestBed.inject(Location).path()).toBe('/main/home');
  expect(reload).toHaveBeenCalledTimes(reloads);
});
