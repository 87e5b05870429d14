import { DestroyRef, Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, Subject, filter } from 'rxjs';
import type { DeviceOutcome } from '../../../../host/bridge/host-messages';
import { WebViewService } from '../../../../host/bridge/web-view.service';

/** Some phone apps answer in their reply, others in a later message. A step that provides this hears both as one. */
@Injectable()
export class WebViewAsyncMessageService {
  private readonly webView = inject(WebViewService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly replies = new Subject<{ success: boolean }>();

  /** `concernsUs` sorts out the host's messages. The answers to our own sends always count. */
  listenToMobileMessage(
    name: 'connectToWifiDeviceState',
    concernsUs: (message: DeviceOutcome) => boolean,
  ): Observable<{ success: boolean }> {
    this.webView
      .listenToMobileMessage(name, true)
      .pipe(
        filter((message) => !!message && concernsUs(message)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((message) => this.replies.next(message));
    return this.replies.pipe(takeUntilDestroyed(this.destroyRef));
  }

  /** A success without `asyncResponse` only says that the host has heard us. */
  async sendMessageToMobile(
    name: 'connectToWifiDevice',
    payload: { deviceSerial: string },
    isLongRunningTask = true,
  ): Promise<void> {
    try {
      const reply = await this.webView.sendAsyncMessageToMobile(name, payload, {
        asyncResponse: true,
        isLongRunningTask,
      });
      if (reply?.asyncResponse || reply?.success === false) this.replies.next(reply);
    } catch (error) {
      this.replies.next({ success: false });
      throw error;
    }
  }
}
