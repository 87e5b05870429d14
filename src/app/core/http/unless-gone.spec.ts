import { TestBed } from '@angular/core/testing';
import { Observable } from 'rxjs';
import { provideCoreStoreForTests, requestTo } from '../../../testing/core-store';
import { DeviceSettingsService } from '../devices/device-settings.service';
import { ValtryDataApiService } from '../energy/valtry-data-api.service';
import { ErrorModalService } from './error-modal.service';

it.each<[string, () => Observable<unknown>]>([
  ['DELETE /devices/UJ1?force=false', () => TestBed.inject(DeviceSettingsService).removeDeviceFromHome('UJ1')],
  ['DELETE /meterReadings/5', () => TestBed.inject(ValtryDataApiService).deleteMeterReading('5')],
])('%s has succeeded when there is nothing left to delete, but not when it fails', (line, remove) => {
  TestBed.configureTestingModule({ providers: [provideCoreStoreForTests()] });
  const ends: string[] = [];
  for (const status of [404, 500]) {
    remove().subscribe({ next: () => ends.push('deleted'), error: () => ends.push('failed') });
    requestTo(line).flush(null, { status, statusText: 'refused' });
    if (status === 404) expect(TestBed.inject(ErrorModalService).showHttpErrorModal).not.toHaveBeenCalled();
  }
  expect(ends).toEqual(['deleted', 'failed']);
});
