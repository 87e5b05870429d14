import { Provider } from '@angular/core';
import { lazy } from '../../base/lazy';
import { isDemo } from '../../base/start-mode';
import { HomeBaseService } from './home-base.service';

const demoZones = lazy(async () => (await import('./demo-zone-api.service')).DemoZoneApiService);

/** The demo home plays its backend. */
export const provideZonesOfThisPage = async (): Promise<Provider> =>
  isDemo() ? { provide: HomeBaseService, useExisting: await demoZones() } : [];
