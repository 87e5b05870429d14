import { Injectable, inject } from '@angular/core';
import { Observable, catchError, defer, finalize, from, of, shareReplay, tap, timeout } from 'rxjs';
import type { MobileMessageResult } from '../../host/bridge/host-messages';
import { WebViewService } from '../../host/bridge/web-view.service';
import { SorvoProductIds } from './store-products';

/** Longer than the phone's own limit, which some phones lack. */
const LONGEST_WAIT_MS = 35_000;

/** What the phone's store says of the subscription. The host is asked until it has answered well once. */
@Injectable({ providedIn: 'root' })
export class StorefrontDataStateService {
  private readonly webView = inject(WebViewService);
  private storefrontDataResponse?: MobileMessageResult;
  private observableInProgress?: Observable<MobileMessageResult>;

  /** Never fails: `success` tells whether the store has answered. */
  load(): Observable<MobileMessageResult> {
    if (this.storefrontDataResponse) return of(this.storefrontDataResponse);
    this.observableInProgress ??= defer(() => from(this.webView.getStorefrontData(SorvoProductIds))).pipe(
      timeout(LONGEST_WAIT_MS),
      catchError((error: unknown) =>
        of<MobileMessageResult>({ success: false, failureReason: (error as Error).message }),
      ),
      tap((response) => {
        if (response.success) this.storefrontDataResponse = response;
      }),
      finalize(() => (this.observableInProgress = undefined)),
      shareReplay({ bufferSize: 1, refCount: false }),
    );
    return this.observableInProgress;
  }
}
