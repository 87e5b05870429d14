import { Injectable, inject } from '@angular/core';
import { Observable, defer, finalize, from, of, shareReplay, tap } from 'rxjs';
import type { MobileMessageResult } from '../../host/bridge/host-messages';
import { WebViewService } from '../../host/bridge/web-view.service';
import { SorvoProductIds } from './store-products';

/** What the phone's store says of the subscription. The host is asked until it has answered well once. */
@Injectable({ providedIn: 'root' })
export class StorefrontDataStateService {
  private readonly webView = inject(WebViewService);
  private storefrontDataResponse?: MobileMessageResult;
  private observableInProgress?: Observable<MobileMessageResult>;

  load(): Observable<MobileMessageResult> {
    if (this.storefrontDataResponse) return of(this.storefrontDataResponse);
    this.observableInProgress ??= defer(() => from(this.webView.getStorefrontData(SorvoProductIds))).pipe(
      tap((response) => {
        if (response.success) this.storefrontDataResponse = response;
      }),
      finalize(() => (this.observableInProgress = undefined)),
      shareReplay({ bufferSize: 1, refCount: false }),
    );
    return this.observableInProgress;
  }
}
