import { Injectable, OnDestroy, inject, signal } from '@angular/core';
import { Observable, catchError, defer, filter, map, merge, of, share, takeUntil, timer } from 'rxjs';
import type { WifiNetwork } from '../../../../host/bridge/host-messages';
import { WebViewService } from '../../../../host/bridge/web-view.service';

/** Long enough for the phone to ask its user whether it may join the control's network. */
const JOIN_WITHIN_MS = 90_000;

/** The phone's connection to the control during one Wi-Fi setup, and what has been typed for it. */
@Injectable()
export class FrimConnection implements OnDestroy {
  private readonly webView = inject(WebViewService);
  private joinedSerial?: string;

  // Network and password are kept here, in memory only, so that they survive a lost connection.
  readonly network = signal<WifiNetwork | undefined>(undefined);
  readonly password = signal('');
  readonly isManual = signal(false);

  /** Asks the phone to join the control's network, and tells each outcome. A refusal and a silence count as failures. */
  connect(deviceSerial: string): Observable<boolean> {
    this.joinedSerial = deviceSerial;
    const reported$ = defer(() => this.webView.listenToMobileMessage('connectToFrimDeviceState', true)).pipe(
      filter((message) => message.deviceSerial === deviceSerial),
      map(({ success }) => success === true),
      share(),
    );
    const refused$ = defer(() => this.webView.sendMessageToMobile('connectToFrimDevice', { deviceSerial })).pipe(
      filter((reply) => !reply?.success),
      catchError(() => of(undefined)),
    );
    const silent$ = timer(JOIN_WITHIN_MS).pipe(takeUntil(reported$));
    return merge(reported$, merge(silent$, refused$).pipe(map(() => false)));
  }

  /** Lets the phone return to a network with internet. */
  disconnect(): void {
    if (this.joinedSerial)
      void this.webView.sendMessageToMobile('disconnectFromWifiDevice', { deviceSerial: this.joinedSerial });
    this.joinedSerial = undefined;
  }

  ngOnDestroy(): void {
    this.disconnect();
  }
}
