import { isInsidePhoneApp } from '../../base/is-webview';
import { lazy } from '../../base/lazy';
import { provideAuth } from '../../core/sign-in/provide-auth';
import { provideZonesOfThisPage } from '../../core/zones/provide-zones';
import { PagePart } from './page-part';

/** Switched off: a new release reaches the page by itself. */
const usesOfflineWorker = false as boolean;

const phoneParts = lazy(async () => (await import('./phone-parts')).phoneParts);
const offlineWorkerParts = lazy(async () => (await import('./offline-worker-parts')).offlineWorkerParts);

/** What only some pages need. It is there before the application starts, so that its services start in their order. */
export const loadPageParts = (): Promise<PagePart[]> =>
  Promise.all<PagePart>([
    provideAuth(),
    provideZonesOfThisPage(),
    isInsidePhoneApp() || new URLSearchParams(location.search).has('deepLink') ? phoneParts() : [],
    usesOfflineWorker ? offlineWorkerParts() : [],
  ]);
