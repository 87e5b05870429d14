/*
 * Checks the merged overview against a fake HTTP backend. The test starts the load, answers both
 * requests by hand with different features, and only then awaits the result.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { provideTestBackend } from '../../../testing/backend';
import { VelinoOverviewApiService } from './velino-overview-api.service';

it('merges the overviews of both backends in the order of the tiles, keeping doubles and dropping strangers', async () => {
  TestBed.configureTestingModule({ providers: [provideTestBackend()] });
  // firstValueFrom subscribes at once, which sends the requests; without that, match() below would
  // find none.
  const overview = firstValueFrom(TestBed.inject(VelinoOverviewApiService).loadVelinoOverview());
  const requests = TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith('/aiOverview'));
  const to = (backend: string) => requests.find(({ request }) => request.url.includes(backend))!;

  // Answered first, yet its TENDRA with 2 rooms comes second in the result: the order follows the
  // places in forkJoin, not the arrival.
  to('plexa').flush({
    activeFeatures: [{ name: 'TENDRA', allRooms: 2 }, { name: 'GEOFENCING' }],
    inactiveFeatures: [{ name: 'TELEPATHY' }],
    notifications: [{ type: 'DEVICE_OFFLINE' }],
  });
  to('wendo').flush({
    activeFeatures: [{ name: 'TENDRA', allRooms: 1 }],
    inactiveFeatures: [{ name: 'HOLIDAY_MODE' }, { name: 'ADAPTIVE_HEATING' }],
    notifications: [{ type: 'HOLIDAY_MODE_ACTIVE' }],
  });

  // TELEPATHY has no place in the known order and is gone, and so is DEVICE_OFFLINE, as only
  // wendo's notifications are kept.
  expect(await overview).toEqual({
    activeFeatures: [{ name: 'GEOFENCING' }, { name: 'TENDRA', allRooms: 1 }, { name: 'TENDRA', allRooms: 2 }],
    inactiveFeatures: [{ name: 'ADAPTIVE_HEATING' }, { name: 'HOLIDAY_MODE' }],
    notifications: [{ type: 'HOLIDAY_MODE_ACTIVE' }],
  });
});
