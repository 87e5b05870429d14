import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  ApplicationConfig,
  ErrorHandler,
  inject,
  provideAppInitializer,
  provideEnvironmentInitializer,
} from '@angular/core';
import {
  Router,
  provideRouter,
  withComponentInputBinding,
  withInMemoryScrolling,
  withRouterConfig,
} from '@angular/router';
import { INTERCEPTORS } from '../core/http/interceptors';
import { provideCoreStore } from './store/provide-core-store';
import { ActivePage } from '../host/navigation/active-page';
import { QueryParamService } from '../host/navigation/query-param.service';
import { guardAgainstDoubleTaps } from '../ui-kit/behaviours/double-tap-guard';
import { appRoutes } from './app.routes';
import { GlobalErrorHandler } from './errors/global-error-handler';
import { listenForUncaughtErrors } from './errors/uncaught-errors';
import { earlyAnswerInterceptor } from './start/early-answers';
import { startAnalytics } from './start/start-analytics';
import { fetchWhenIdle } from './start/fetch-when-idle';
import { PagePart } from './start/page-part';

/** All that exists before the first screen. The initialisers run in this order. */
export const appConfig = (pageParts: PagePart[]): ApplicationConfig => ({
  providers: [
    provideRouter(
      appRoutes,
      withComponentInputBinding({ queryParams: false, unmatchedInputBehavior: 'undefinedIfStale' }),
      withInMemoryScrolling({ scrollPositionRestoration: 'disabled' }),
      // A page that refuses to be left keeps the history behind it, and `injectLeave` can tell whether there is any.
      withRouterConfig({ canceledNavigationResolution: 'computed' }),
    ),
    provideHttpClient(withInterceptors([...INTERCEPTORS, earlyAnswerInterceptor])),
    provideAppInitializer(() => inject(QueryParamService).persistParams()),
    provideAppInitializer(startAnalytics),
    provideAppInitializer(() => ActivePage.init(inject(Router))),
    provideAppInitializer(fetchWhenIdle),
    provideCoreStore(),
    pageParts,
    { provide: ErrorHandler, useClass: GlobalErrorHandler },
    provideEnvironmentInitializer(listenForUncaughtErrors),
    provideEnvironmentInitializer(guardAgainstDoubleTaps),
  ],
});
