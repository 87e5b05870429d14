import { USES_OFFLINE_WORKER } from '../../background/offline-worker/offline-worker';
import { isInsidePhoneApp } from '../../base/is-webview';
import { lazy } from '../../base/lazy';
import { provideAuth } from '../../core/sign-in/provide-auth';
import { provideZonesOfThisPage } from '../../core/zones/provide-zones';
import { PagePart } from './page-part';

const phoneParts = lazy(async () => (await import('./phone-parts')).phoneParts);
const offlineWorkerParts = lazy(
  async () => (await import('../../background/offline-worker/offline-worker-parts')).offlineWorkerParts,
);

/** What only some pages need. It is there before the application starts, so that its services start in their order. */
export const loadPageParts = (): Promise<PagePart[]> =>
  Promise.all<PagePart>([
    provideAuth(),
    provideZonesOfThisPage(),
    isInsidePhoneApp() || new URLSearchParams(location.search).has('deepLink') ? phoneParts() : [],
    USES_OFFLINE_WORKER ? offlineWorkerParts() : [],
  ]);
