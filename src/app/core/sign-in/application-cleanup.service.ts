/*
 * Ends the application in a web view after a sign-out and tells the other web views over a
 * broadcast channel to do the same. A receiver ends its own session and destroys itself without
 * broadcasting again, so the message does not circle. Outside a web view nothing is destroyed.
 */
import { ApplicationRef, DestroyRef, Injectable, inject } from '@angular/core';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { IS_WEBVIEW } from '../../base/is-webview';
import { AuthService } from './auth.service';

/** After a sign-out the web views of the phone app end together. */
@Injectable({ providedIn: 'root' })
export class ApplicationCleanupService {
  static readonly BROADCAST_CHANNEL_NAME = 'application_cleanup';
  private readonly CLASS_NAME = 'ApplicationCleanupService';
  private readonly isWebView = inject(IS_WEBVIEW);
  private readonly application = inject(ApplicationRef);
  /**
   * A channel does not deliver a message to the object that sent it, which is why the sender calls
   * destroy() itself.
   */
  private readonly channel =
    'BroadcastChannel' in window ? new BroadcastChannel(ApplicationCleanupService.BROADCAST_CHANNEL_NAME) : undefined;

  constructor() {
    this.channel?.addEventListener('message', ({ data }: MessageEvent<unknown>) => {
      if (data !== ApplicationCleanupService.BROADCAST_CHANNEL_NAME || !this.isWebView) return;
      AppLogger.log(this.CLASS_NAME, 'Received cleanup event from other webview')();
      // Must come before destroy(), after which the injector can no longer be used.
      this.application.injector.get(AuthService).endSession();
      this.destroy();
    });
    inject(DestroyRef).onDestroy(() => this.channel?.close());
  }

  async cleanupApplication(): Promise<void> {
    AppLogger.log(this.CLASS_NAME, 'Cleaning up the application')();
    if (!this.isWebView) return;
    await this.removeServiceWorker();
    this.channel?.postMessage(ApplicationCleanupService.BROADCAST_CHANNEL_NAME);
    this.destroy();
  }

  async removeServiceWorker(): Promise<void> {
    if ('serviceWorker' in navigator)
      for (const registration of await navigator.serviceWorker.getRegistrations()) await registration.unregister();
    if ('caches' in window) for (const name of await caches.keys()) await caches.delete(name);
  }

  showApplicationDestroyedNotice(): void {
    // Uses the plain DOM, since no Angular view is left to show the notice.
    const block = document.getElementById('application_destroyed');
    if (block) block.style.display = 'flex';
    setTimeout(() => {
      const note = document.getElementById('application_destroyed_note');
      if (note) note.style.visibility = 'visible';
    }, 2000);
  }

  private destroy(): void {
    // Angular throws when an application is destroyed a second time.
    if (!this.application.destroyed) this.application.destroy();
    this.showApplicationDestroyedNotice();
  }
}
