import { bootstrapApplication } from '@angular/platform-browser';
import { environment } from './app/base/environment';
import { AnalyticsService } from './app/host/analytics/analytics.service';
import { AppComponent } from './app/shell/app.component';
import { appConfig } from './app/shell/app.config';
import { loadPageParts } from './app/shell/start/page-parts';

async function start(): Promise<void> {
  const { injector } = await bootstrapApplication(AppComponent, appConfig(await loadPageParts()));
  const analytics = injector.get(AnalyticsService);
  analytics.setWebAppVersion(environment.version);
  analytics.trackEvent('loaded', 'app', { event_label: 'bootstrapFinished' });
}

/** Without its configuration nothing can start, so the page says so. */
function showMissingConfiguration(): void {
  const note = document.createElement('p');
  note.className = 'start-problem';
  note.textContent = $localize`The application cannot start because its configuration is missing. Please reload the page in a moment.`;
  document.querySelector('app-root')?.replaceChildren(note);
}

if (environment.oauth) start().catch((error: unknown) => console.error(error));
else showMissingConfiguration();
