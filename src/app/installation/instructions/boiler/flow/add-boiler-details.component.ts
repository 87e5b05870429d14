import { Location } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { filter, skip, switchMap, timer } from 'rxjs';
import { IS_WEBVIEW } from '../../../../base/is-webview';
import { TendraActions } from '../../../../core/care/tendra.actions';
import { TendraFacade } from '../../../../core/care/tendra.facade';
import { ErrorModalService } from '../../../../core/http/error-modal.service';
import { WebViewService } from '../../../../host/bridge/web-view.service';
import { hasPageBehind, injectLeave } from '../../../../host/navigation/leave';
import { NavigationHelper } from '../../../../host/navigation/navigation-helper';
import { StackRouter } from '../../../../host/navigation/stack-router.service';
import { AddBoilerDetailsService } from './add-boiler-details.service';
import { ConfirmBoilerComponent } from './confirm-boiler.component';
import { CouldNotFindDialogComponent } from './could-not-find-dialog.component';
import { RetryDialogComponent } from './retry-dialog.component';
import { SelectBoilerComponent } from './select-boiler.component';
import { SelectControllerComponent } from './select-controller.component';
import { SelectManufacturerComponent } from './select-manufacturer.component';

/** Shows the step that the address names, and leaves the flow when it has ended. */
@Component({
  selector: 'app-add-boiler-details',
  imports: [
    ConfirmBoilerComponent,
    CouldNotFindDialogComponent,
    RetryDialogComponent,
    SelectBoilerComponent,
    SelectControllerComponent,
    SelectManufacturerComponent,
  ],
  templateUrl: './add-boiler-details.component.html',
  styles: `
    :host,
    .step {
      display: block;
      height: 100%;
    }
  `,
})
export class AddBoilerDetailsComponent {
  private readonly tendraFacade = inject(TendraFacade);
  private readonly stackRouter = inject(StackRouter);
  private readonly location = inject(Location);
  private readonly webView = inject(WebViewService);
  private readonly paths = inject(NavigationHelper);
  /** Where the flow ends when no stack remembers the page that opened it. */
  private readonly exit = inject(Router).url.includes(this.paths.tendraSettingsPath())
    ? this.paths.tendraSettingsPath()
    : this.paths.tendraPath();

  protected readonly flow = inject(AddBoilerDetailsService);
  protected readonly showUpdateBoilerInfoFailureDialog = signal(false);
  protected readonly confirmTitle = $localize`Confirm model`;
  protected readonly goBack = injectLeave(() => (this.hasHistory() ? undefined : this.exit));

  constructor() {
    const actions$ = inject(Actions);
    const errorModal = inject(ErrorModalService);
    // The first state is the one in which the last run ended.
    this.flow.internalStateSubject
      .pipe(
        skip(1),
        filter((state) => state === 'CLOSED' || state === 'DONE'),
        takeUntilDestroyed(),
      )
      .subscribe(
        () => void this.flow.leave(() => this.stackRouter.replaceRouteIfActive([this.exit], { replaceUrl: true })),
      );
    inject(ActivatedRoute)
      .paramMap.pipe(takeUntilDestroyed())
      .subscribe((parameters) => this.flow.updateInternalState(parameters.get('internalState')));
    // The navigation that opens the flow has to end first.
    if (!inject(IS_WEBVIEW))
      timer(0)
        .pipe(takeUntilDestroyed())
        .subscribe(() => this.returnToAddress());
    actions$
      .pipe(ofType(TendraActions.updateInfoSuccess), takeUntilDestroyed())
      .subscribe(() => this.flow.updateInternalState('DONE'));
    // The request's error dialog comes first, or it would still stand after a retry that succeeds.
    actions$
      .pipe(
        ofType(TendraActions.updateInfoFailed),
        switchMap(() => errorModal.afterDialogs()),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.showUpdateBoilerInfoFailureDialog.set(true));
  }

  protected retry(): void {
    this.showUpdateBoilerInfoFailureDialog.set(false);
    this.tendraFacade.retryUpdateBoilerInfo();
  }

  /**
   * After a reload the flow shows its first step, whatever step the address names. That step gets its address in the
   * browser's history, or else a step back would later lead to the old address, and to the open step again.
   */
  private returnToAddress(): void {
    if (!this.isAddressed()) void this.flow.navigateToState(this.flow.state(), { replaceUrl: true });
  }

  private isAddressed(): boolean {
    return this.location.path().includes(`/${this.flow.state()}`);
  }

  /** A step that stands in for the address has only steps behind it that would lead to it again. */
  private hasHistory(): boolean {
    const hasPage = hasPageBehind(this.location) || this.webView.isOnEntryUrl();
    return !this.stackRouter.active() && this.isAddressed() && hasPage;
  }
}
