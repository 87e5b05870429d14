import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { Observable, combineLatest, filter, shareReplay, take } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { maskSecrets } from '../../base/diagnostics/mask-secrets';
import { WebViewService } from '../../host/bridge/web-view.service';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { DEEP_LINK_HANDLER } from './deep-link-handler';

function describe(error: unknown): string {
  if (error instanceof TypeError) return String(error);
  try {
    return JSON.stringify(error);
  } catch (failure) {
    return String(failure);
  }
}

/** Opens the screens that links from outside name: one link at a time, and none before the first page is there. */
@Injectable({ providedIn: 'root' })
export class DeepLinkService {
  private readonly CLASS_NAME = 'DeepLinkService';
  private readonly reporting = inject(KibanaReportingService);
  private readonly stackRouter = inject(StackRouter);
  readonly deepLinkHandlers = inject(DEEP_LINK_HANDLER, { optional: true });
  deepLinkInProgress: string | null = null;

  /** Of the first page that asks for no consent: a link would lead past the question. */
  readonly firstNavigationEnd$: Observable<NavigationEnd> = inject(Router).events.pipe(
    filter((event) => event instanceof NavigationEnd),
    filter(({ urlAfterRedirects }) => !urlAfterRedirects.includes('/consents/')),
    take(1),
    shareReplay({ bufferSize: 1, refCount: false }),
  );

  constructor() {
    // Subscribed at once, so that the first navigation is not missed. Before its end the newest link replaces older ones.
    combineLatest([inject(WebViewService).listenToMobileMessage('onDeepLink'), this.firstNavigationEnd$])
      .pipe(takeUntilDestroyed())
      .subscribe(([{ url }]) => void this.handleDeepLink(url));
  }

  scheduleInitialDeepLinkHandling(link: string): void {
    AppLogger.log(this.CLASS_NAME, `Scheduling initial deep link ${maskSecrets(link)}`)();
    this.firstNavigationEnd$.subscribe(() => {
      this.forgetInitialDeepLink();
      void this.handleDeepLink(link);
    });
  }

  async handleDeepLink(link: string): Promise<void> {
    if (this.deepLinkInProgress !== null) return this.refuse(link, this.deepLinkInProgress);
    if (!this.deepLinkHandlers?.length) {
      AppLogger.warn(this.CLASS_NAME, 'No deep link handlers registered')();
      return;
    }
    this.deepLinkInProgress = link;
    try {
      for (const handler of this.deepLinkHandlers) if ((await handler(link)) === true) return;
      this.reporting.reportAsError(`DeepLinkService: No handler found for deep link ${maskSecrets(link)}`);
    } catch (error) {
      this.reporting.reportAsError(
        `DeepLinkService: Error while handling deep link ${maskSecrets(link)}: ${maskSecrets(describe(error))}`,
      );
    } finally {
      this.deepLinkInProgress = null;
    }
  }

  /** The first page may be reloaded much later, and must not open the link again. */
  private forgetInitialDeepLink(): void {
    const address = new URL(location.href);
    address.searchParams.delete('deepLink');
    history.replaceState(history.state, '', address);
    this.stackRouter.silentRemoveQueryParam('deepLink');
  }

  /** Reports a link that comes while another one is followed. The same link twice is no fault. */
  private refuse(link: string, running: string): void {
    if (link === running) return;
    AppLogger.warn(this.CLASS_NAME, 'Deep link already in progress')();
    this.reporting.reportAsWarning(
      `DeepLinkService: Deep link handling for ${maskSecrets(running)} already in progress, skipping ${maskSecrets(link)}`,
    );
  }
}
