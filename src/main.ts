import { bootstrapApplication } from '@angular/platform-browser';
import { environment } from './app/base/environment';
import { isDemo } from './app/base/start-mode';
import { AnalyticsService } from './app/host/analytics/analytics.service';
import { AppComponent } from './app/shell/app.component';
import { appConfig } from './app/shell/app.config';
import { loadPageParts } from './app/shell/start/page-parts';

async function start(): Promise<void> {
  // Nearly every page needs it, so it is fetched beside the start. The router asks again when that fails.
  import('./app/shell/signed-in.routes').catch(() => undefined);
  // Before the store and the services: they hold the demo's data, or lead to its pages.
  if (isDemo()) window.isDemoMode = true;
  const { injector } = await bootstrapApplication(AppComponent, appConfig(await loadPageParts()));
  const analytics = injector.get(AnalyticsService);
  analytics.setWebAppVersion(environment.version);
  analytics.trackEvent('loaded', 'app', { event_label: 'bootstrapFinished' });
}

window.isStarting = true;
const { oauth, plexaApiEndpoint, wendoEndpoint } = environment;
if (oauth && plexaApiEndpoint && wendoEndpoint)
  start().catch((error: unknown) => {
    // eslint-disable-next-line no-console -- Without an application there is nothing to send a report.
    console.error(error);
    window.startFailed?.(true);
  });
// The script with the configuration did not arrive.
else window.startFailed?.(true);
