import { Provider } from '@angular/core';
import { lazy } from '../../base/lazy';
import { isDemo } from '../../base/start-mode';
import { HomeBaseService } from './home-base.service';

const demoZones = lazy(async () => (await import('./demo-zone-api.service')).DemoZoneApiService);

/** In the demo, the application stands in for the backend of the zones. */
export const provideZonesOfThisPage = async (): Promise<Provider> =>
  isDemo() ? { provide: HomeBaseService, useExisting: await demoZones() } : [];
