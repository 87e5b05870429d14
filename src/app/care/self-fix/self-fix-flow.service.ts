import { Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Params } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { ErrorModalService } from '../../core/http/error-modal.service';
import { onNavigationStart } from '../../host/navigation/on-navigation-start';
import { UrlStateFlow } from '../../host/navigation/url-state-flow';
import { IncidentDetectionSelfFixService } from '../flow/incident-detection-self-fix.service';
import {
  SELF_FIX_SCREENS,
  SelfFixFlowState,
  SelfFixScreen,
  SkippedChecks,
  afterLeaving,
  stateSkipMap,
  stepAfter,
} from './self-fix-states';

export interface MoreOption {
  text: string;
  handler?: () => void;
  role?: 'destructive' | 'cancel';
}

/**
 * Leads from one step of the guide to the next, and holds the steps' menu. The route's guard begins a run with
 * `IncidentDetectionSelfFixService.startFlow`, which resets this service, too.
 */
@Injectable({ providedIn: 'root' })
export class SelfFixFlowService {
  private readonly flow = inject(IncidentDetectionSelfFixService);
  private readonly errorModal = inject(ErrorModalService);
  private skippedOn: SkippedChecks = {};
  private hasEndFailed = false;

  readonly address = new UrlStateFlow<SelfFixScreen>({
    context: 'self-fix',
    states: SELF_FIX_SCREENS,
    first: 'POWER_CHECK',
    anyCase: true,
  });
  /** The steps cannot be opened again once the incident has ended. */
  preventBackNavigation = false;
  /** The menu is a drop-down in a browser, and a sheet in the phone app. */
  readonly showMoreOptions$ = new BehaviorSubject(false);
  readonly sheetOptions = signal<MoreOption[] | undefined>(undefined);

  constructor() {
    this.flow.reset$.pipe(takeUntilDestroyed()).subscribe(() => {
      this.skippedOn = {};
      this.hasEndFailed = false;
    });
    onNavigationStart(() => {
      this.showMoreOptions$.next(false);
      this.sheetOptions.set(undefined);
    });
  }

  navigateToState(target: SelfFixFlowState, replaceUrl = false, skipped = false, queryParams?: Params): void {
    if (target === 'BOOK_A_REPAIR') return void this.flow.openOrSuggestRepairServices();
    if (target === 'SELF_FIX_COMPLETED') this.complete();
    const step = this.address.state();
    this.skippedOn = afterLeaving(step, skipped, this.skippedOn);
    void this.address.navigateToState(stepAfter(step, target, this.skippedOn), { replaceUrl, queryParams });
  }

  skipState(): void {
    const target = stateSkipMap[this.address.state()];
    if (target) this.navigateToState(target, false, true);
  }

  toggleMoreOptions(show = !this.showMoreOptions$.value, canSkip = false): void {
    if (!this.flow.isWebView) this.showMoreOptions$.next(show);
    else if (show) this.sheetOptions.set([...this.moreOptions(canSkip), { text: $localize`Cancel`, role: 'cancel' }]);
  }

  moreOptions(canSkip: boolean): MoreOption[] {
    const ignore = () => this.flow.finishIncidentAndCloseFlow(this.flow.isWebView ? 'NO_HELP_NEEDED' : 'IGNORED');
    return [
      ...(canSkip ? [{ text: $localize`Skip this step`, handler: () => this.skipState() }] : []),
      { text: $localize`Continue later`, handler: () => this.flow.updateIncidentAndCloseFlow(this.address.state()) },
      { text: $localize`Ignore incident`, handler: ignore, role: 'destructive' },
    ];
  }

  /** Repeats a report of the end that failed. The flow closes whatever comes of it, since the last step has no other exit. */
  done(): void {
    if (this.hasEndFailed) this.reportEnd();
    this.flow.closeFlowAndGoBack();
  }

  private complete(): void {
    if (this.preventBackNavigation) return;
    this.preventBackNavigation = true;
    this.reportEnd();
  }

  private reportEnd(): void {
    this.hasEndFailed = false;
    this.flow.updateIncident$('FINISHED', false, 'SELF_FIX_FINISHED').subscribe({
      error: (error: unknown) => {
        this.hasEndFailed = true;
        this.errorModal.showHttpErrorModal(error);
      },
    });
  }
}
