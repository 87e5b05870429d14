import { bootstrapApplication } from '@angular/platform-browser';
import { environment } from './app/base/environment';
import { AnalyticsService } from './app/host/analytics/analytics.service';
import { AppComponent } from './app/shell/app.component';
import { appConfig } from './app/shell/app.config';

async function start(): Promise<void> {
  const { injector } = await bootstrapApplication(AppComponent, appConfig);
  const analytics = injector.get(AnalyticsService);
  analytics.setWebAppVersion(environment.version);
  analytics.trackEvent('loaded', 'app', { event_label: 'bootstrapFinished' });
}

/** Takes the place of a loading screen that would turn for ever. */
function explain(text: string): void {
  const note = document.createElement('p');
  note.className = 'start-problem';
  note.textContent = text;
  document.querySelector('app-root')?.replaceChildren(note);
}

if (environment.oauth)
  start().catch((error: unknown) => {
    console.error(error);
    explain($localize`The application could not start. Please reload the page in a moment.`);
  });
else
  explain(
    $localize`The application cannot start because its configuration is missing. Please reload the page in a moment.`,
  );
