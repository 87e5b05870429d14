import { Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ErrorModalService } from '../../core/http/error-modal.service';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { IntercomService } from './intercom.service';

/** The page of the support chat. Closing the chat leaves the page and leaving the page closes the chat, once each. */
@Component({ selector: 'app-intercom-messenger-container', template: '' })
export class IntercomMessengerContainerComponent {
  private readonly intercom = inject(IntercomService);
  private readonly stackRouter = inject(StackRouter);
  private hasNavigated = false;
  private isShown = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      if (this.hasNavigated) return;
      this.hasNavigated = true;
      this.intercom.hideMessenger();
    });
    const errorModal = inject(ErrorModalService);
    this.intercom
      .initialize()
      .pipe(takeUntilDestroyed())
      .subscribe({
        next: () => this.show(),
        error: (error: unknown) => {
          errorModal.showHttpErrorModal(error);
          this.leave();
        },
        complete: () => {
          if (!this.isShown) this.leave();
        },
      });
  }

  private show(): void {
    if (this.isShown) return;
    this.isShown = true;
    this.intercom.showMessenger();
    this.intercom.onMessengerHidden(() => this.leave());
  }

  private leave(): void {
    if (this.hasNavigated) return;
    this.hasNavigated = true;
    void this.stackRouter.popRouteIfActiveOrHistoryBack();
  }
}
