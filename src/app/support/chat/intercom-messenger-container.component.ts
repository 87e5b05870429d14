/*
 * Runs one visit to the support chat. The constructor introduces the user, waits for the first
 * confirmation, registers for the chat's closing and then shows it. A failure leads to a dialog
 * and then off the page. One flag, shared by the destroy handler and leave(), decides which side
 * ended the visit first.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, ignoreElements, switchMap, take } from 'rxjs';
import { ErrorModalService } from '../../core/http/error-modal.service';
import { injectLeave } from '../../host/navigation/leave';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { PanelComponent } from '../../ui-kit/panel/panel.component';
import { SingleViewComponent } from '../../ui-kit/panel/single-view.component';
import { IntercomService } from './intercom.service';

/**
 * The page of the support chat, which opens above it. Closing the chat leaves the page and leaving the page closes the
 * chat, once each.
 */
@Component({
  selector: 'app-intercom-messenger-container',
  imports: [PanelComponent, PanelHeaderComponent, SingleViewComponent],
  template: `
    <kivo-single-view>
      <kivo-panel level="0">
        <app-panel-header
          i18n-titleText
          titleText="Chat with us"
          leftButton="BACK"
          [isLoading]="!isShown()"
          (leftBtnClick)="goBack()"
        />
      </kivo-panel>
    </kivo-single-view>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class IntercomMessengerContainerComponent {
  private readonly intercom = inject(IntercomService);
  /**
   * Set by whichever end comes first. The header's back button does not set it, so the destroy
   * handler still hides the chat after that.
   */
  private hasNavigated = false;

  protected readonly goBack = injectLeave();
  protected readonly isShown = signal(false);

  constructor() {
    // Registered before takeUntilDestroyed below, and handlers run in that order. Destroying the
    // page also completes the stream, and the flag set here keeps that completion from navigating
    // a second time.
    inject(DestroyRef).onDestroy(() => {
      if (this.hasNavigated) return;
      // Set before hiding, because hiding makes the chat report its closing, which calls leave().
      this.hasNavigated = true;
      this.intercom.hideMessenger();
    });
    const errorModal = inject(ErrorModalService);
    this.intercom
      .initialize()
      .pipe(
        take(1),
        switchMap(() => {
          // The messenger exists only after initialize() has given a value, and registering before
          // the show means no closing is missed.
          this.intercom.onMessengerHidden(() => this.leave());
          return this.intercom.showMessenger();
        }),
        catchError((error: unknown) => {
          errorModal.showHttpErrorModal(error);
          // The page stays until the dialog is answered, because leaving closes every dialog.
          return errorModal.afterDialogs().pipe(ignoreElements());
        }),
        takeUntilDestroyed(),
      )
      .subscribe({
        next: () => this.isShown.set(true),
        complete: () => {
          // Completion without a showing means that the dialog was answered or that the
          // introduction ended empty; either way nothing is left to wait for.
          if (!this.isShown()) this.leave();
        },
      });
  }

  private leave(): void {
    if (this.hasNavigated) return;
    this.hasNavigated = true;
    this.goBack();
  }
}
