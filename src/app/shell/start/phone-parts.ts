/*
 * Gathers the providers for deep links, in-app messages, the phone's theme and web view activation
 * in one array, so that a single lazy import brings them all. The two initializers run while the
 * application starts. The services wrapped by startWithPage are collected under one token, in the
 * order in which they stand here.
 */
import { provideAppInitializer } from '@angular/core';
import { DeepLinkService } from '../../background/deep-links/deep-link.service';
import { provideDeepLinks } from '../../background/deep-links/provide-deep-links';
import { IN_APP_MESSAGES } from '../../background/in-app-messages/in-app-messages';
import { InAppMessagesRefreshService } from '../../background/in-app-messages/in-app-messages.refresher';
import { IterableStore } from '../../background/in-app-messages/iterable.store';
import { WEB_VIEW_ACTIVATION } from '../../background/web-view-life/web-view-activation.guard';
import { WebViewActivation } from '../../background/web-view-life/web-view-activation';
import { provideRefresher } from '../../core/refresh/refreshers';
import { ApplicationCleanupService } from '../../core/sign-in/application-cleanup.service';
import { providePhone } from '../../host/provide-phone';
import { openInitialDeepLink } from './open-initial-deep-link';
import { PagePart, STARTED_WITH_PAGE } from './page-part';
import { takeThemeOfPhone } from './take-theme-of-phone';

/**
 * `useExisting` hands out the service's own instance, so the list never makes a second one.
 * Without `multi`, a later provider would replace the earlier ones, and of these three entries
 * just ApplicationCleanupService would be left.
 */
const startWithPage = (service: unknown): PagePart => ({
  provide: STARTED_WITH_PAGE,
  useExisting: service,
  multi: true,
});

/** What runs behind the screens in the phone app, and for pages whose address carries a deep link. */
export const phoneParts: PagePart[] = [
  providePhone(),
  provideDeepLinks(),
  provideAppInitializer(openInitialDeepLink),
  provideAppInitializer(takeThemeOfPhone),
  startWithPage(DeepLinkService),
  { provide: IN_APP_MESSAGES, useExisting: IterableStore },
  provideRefresher(InAppMessagesRefreshService),
  startWithPage(IterableStore),
  // This service hears of sign-outs in other web views.
  startWithPage(ApplicationCleanupService),
  { provide: WEB_VIEW_ACTIVATION, useExisting: WebViewActivation },
];
