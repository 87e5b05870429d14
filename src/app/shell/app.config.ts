import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { ApplicationConfig, ErrorHandler, inject, provideAppInitializer } from '@angular/core';
import { provideRouter, withComponentInputBinding, withInMemoryScrolling } from '@angular/router';
import { provideServiceWorker } from '@angular/service-worker';
import { INTERCEPTORS } from '../core/http/interceptors';
import { provideAuth } from '../core/sign-in/provide-auth';
import { provideCoreStore } from '../core/store/provide-core-store';
import { QueryParamService } from '../host/navigation/query-param.service';
import { appRoutes } from './app.routes';
import { GlobalErrorHandler } from './errors/global-error-handler';
import { startAnalytics } from './start/start-analytics';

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
    provideAppInitializer(() => inject(QueryParamService).persistParams()),
    provideAppInitializer(startAnalytics),
    provideCoreStore(),
    provideAuth(),
    { provide: ErrorHandler, useClass: GlobalErrorHandler },
  ],
};
