import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  ApplicationConfig,
  ErrorHandler,
  inject,
  provideAppInitializer,
  provideEnvironmentInitializer,
} from '@angular/core';
import { Router, provideRouter, withComponentInputBinding, withInMemoryScrolling } from '@angular/router';
import { provideServiceWorker } from '@angular/service-worker';
import { provideDeepLinks } from '../background/deep-links/provide-deep-links';
import { InAppMessagesRefreshService } from '../background/in-app-messages/in-app-messages.refresher';
import { INTERCEPTORS } from '../core/http/interceptors';
import { provideRefresher } from '../core/refresh/refreshers';
import { provideAuth } from '../core/sign-in/provide-auth';
import { provideCoreStore } from '../core/store/provide-core-store';
import { ActivePage } from '../host/navigation/active-page';
import { QueryParamService } from '../host/navigation/query-param.service';
import { appRoutes } from './app.routes';
import { GlobalErrorHandler } from './errors/global-error-handler';
import { listenForUncaughtErrors } from './errors/uncaught-errors';
import { startAnalytics } from './start/start-analytics';
import { openInitialDeepLink } from './start/open-initial-deep-link';

/** All that exists before the first screen. The initialisers run in this order. */
export const appConfig: ApplicationConfig = {
  providers: [
    // Switched off: a new release reaches the page by itself.
    provideServiceWorker('ngsw-worker.js', { enabled: false, registrationStrategy: 'registerWhenStable:3000' }),
    provideRouter(
      appRoutes,
      withComponentInputBinding({ queryParams: false, unmatchedInputBehavior: 'undefinedIfStale' }),
      withInMemoryScrolling({ scrollPositionRestoration: 'disabled' }),
    ),
    provideHttpClient(withInterceptors(INTERCEPTORS)),
    provideDeepLinks(),
    provideAppInitializer(() => inject(QueryParamService).persistParams()),
    provideAppInitializer(startAnalytics),
    provideAppInitializer(() => ActivePage.init(inject(Router))),
    provideAppInitializer(openInitialDeepLink),
    provideCoreStore(),
    provideRefresher(InAppMessagesRefreshService),
    provideAuth(),
    { provide: ErrorHandler, useClass: GlobalErrorHandler },
    provideEnvironmentInitializer(listenForUncaughtErrors),
  ],
};
