import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideTestBackend } from '../../../testing/backend';
import { of } from 'rxjs';
import { IS_LINE_LUMO } from '../home/is-line-lumo';
import { ErrorModalService } from '../http/error-modal.service';
import { DeviceWatch } from './device-watch.service';

afterEach(() => vi.useRealTimers());

it('polls once for all watchers until the last has gone, with one dialog for a run of failures', () => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideTestBackend(), { provide: IS_LINE_LUMO, useValue: of(false) }] });
  const dialog = (TestBed.inject(ErrorModalService).showHttpErrorModal = vi.fn());
  const backend = TestBed.inject(HttpTestingController);
  const tick = (status: number) => {
    vi.advanceTimersByTime(1000);
    backend.expectOne('/api/plexa/v2/devices/XU1').flush({ serialNo: 'XU1' }, { status, statusText: 'Any' });
  };
  const seen = vi.fn();
  const first = TestBed.inject(DeviceWatch).watch('XU1').subscribe();
  const second = TestBed.inject(DeviceWatch).watch('XU1').subscribe(seen);

  [500, 500].forEach(tick);
  expect(dialog).toHaveBeenCalledOnce();
  first.unsubscribe();
  [200, 500].forEach(tick);
  expect(dialog).toHaveBeenCalledTimes(2);
  expect(seen.mock.calls).toEqual([[undefined], [{ serialNo: 'XU1' }]]);

  second.unsubscribe();
  vi.advanceTimersByTime(5000);
  backend.verify();
});
