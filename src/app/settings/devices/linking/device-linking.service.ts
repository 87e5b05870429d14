/*
 * Passes device sharing on to the phone app: askHost sends one message through the web view and
 * waits for the answer named beside it. The support question is answered first from what the app
 * is known to support and only then by the app itself. Callers never see these requests fail,
 * since an error becomes false for the question and null for the start.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, catchError, map, of } from 'rxjs';
import { askHost } from '../../../host/bridge/ask-host';
import { CompatibilityService } from '../../../host/bridge/compatibility.service';
import type { ToWeb } from '../../../host/bridge/host-messages';
import { WebViewService } from '../../../host/bridge/web-view.service';

/** Shares a Matter device with another controller. The phone app does the work. */
@Injectable({ providedIn: 'root' })
export class DeviceLinkingService {
  private readonly webView = inject(WebViewService);
  private readonly compatibility = inject(CompatibilityService);

  isDeviceLinkingSupported(deviceSerial: string): Observable<boolean> {
    // An app without support for linking gets no message, and the caller receives false as soon as
    // it subscribes.
    if (!this.compatibility.supportsMatterDeviceLinking()) return of(false);
    return askHost(this.webView, {
      send: 'isMultiAdminSupported',
      payload: { deviceSerial },
      answer: 'isMultiAdminSupportedResponse',
    }).pipe(
      map(({ isMultiAdminSupported }) => isMultiAdminSupported),
      catchError(() => of(false)),
    );
  }

  /** Null when the phone app refuses. */
  startDeviceLinking(deviceSerial: string): Observable<ToWeb['startMultiAdminResponse'] | null> {
    return askHost(this.webView, {
      send: 'startMultiAdmin',
      payload: { deviceSerial },
      answer: 'startMultiAdminResponse',
    }).pipe(catchError(() => of(null)));
  }
}
