import { Injectable, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { GuardResult, Params } from '@angular/router';
import { Observable, Subject, filter, finalize, firstValueFrom, from, map, of, take, takeUntil, timeout } from 'rxjs';
import { IS_WEBVIEW } from '../../base/is-webview';
import { Diagnosis, IssueDescription } from '../../core/care/care';
import { SupplementedIncident } from '../../core/care/supplemented-incident';
import { TendraFacade } from '../../core/care/tendra.facade';
import { HomeFacade } from '../../core/home/home.facade';
import { DomesticHotWaterAvailabilityStateService } from '../../core/hot-water/domestic-hot-water-availability-state.service';
import { hasHotWater } from '../../core/hot-water/hot-water';
import { ErrorModalService } from '../../core/http/error-modal.service';
import { RoomFacade } from '../../core/rooms/room.facade';
import { WebViewService } from '../../host/bridge/web-view.service';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { SelfFixFlowState, isResumable } from '../self-fix/self-fix-states';
import { FlowWays } from './flow-ways.service';
import { IncidentResponses } from './incident-responses.service';
import { isOpen } from './open-incident';

export type IncidentOutcome =
  'NO_HELP_NEEDED' | 'IGNORED' | 'REPAIR_REQUESTED' | 'FALSE_ALARM' | 'USER_EXPLAINED' | 'SELF_FIX_FINISHED';

/** The flow opens without its incident when that takes longer, and shows it when it comes. */
const INCIDENT_WAIT_MS = 2000;

/** One run through the diagnosis and the self-fix guide. Without an open incident it works too, and sends nothing. */
@Injectable({ providedIn: 'root' })
export class IncidentDetectionSelfFixService {
  private readonly tendraFacade = inject(TendraFacade);
  private readonly homeFacade = inject(HomeFacade);
  private readonly responses = inject(IncidentResponses);
  private readonly ways = inject(FlowWays);
  private readonly errorModal = inject(ErrorModalService);
  private readonly webView = inject(WebViewService);
  private readonly goTo = inject(GoToNavigator);
  private readonly hotWater = inject(DomesticHotWaterAvailabilityStateService);
  private readonly rooms = toSignal(inject(RoomFacade).rooms$, { initialValue: [] });
  private readonly brsData = toSignal(this.tendraFacade.brsData$);
  private readonly current = toSignal(this.tendraFacade.supplementedIncident$);
  private readonly resets = new Subject<void>();
  private hasRepairServices = Promise.resolve(false);
  private run = 0;

  hasFlowStarted = false;
  readonly isWebView = inject(IS_WEBVIEW);
  /** The incident of this run. It is kept when it ends meanwhile, so that no screen changes under the user. */
  readonly incident = signal<SupplementedIncident | undefined>(undefined);
  readonly hasLoadedIncidents = computed(() => !!this.current());
  readonly diagnosisResult = signal<Diagnosis | undefined>(undefined);
  readonly issueDescription = signal<IssueDescription>({ extraReason: '' });
  readonly isSubmittingResponse$ = this.responses.isSubmitting$;
  /** The user waits for the flow to close or for the repair service to open. */
  readonly isWaiting = signal(false);
  /** A new run begins. */
  readonly reset$ = this.resets.asObservable();

  readonly bookARepairUrl = computed(() => Object.values(this.brsData()?.serviceUrls ?? {}).at(0));
  readonly homeHasHotWater = computed(
    () => hasHotWater(this.hotWater.interfaceType) || this.rooms().some(({ type }) => type === 'HOT_WATER'),
  );

  /** Gives true where the run may begin with the screen that was asked for, else the step at which the user left off. */
  startFlow(queryParams: Params, isSelfFix = false): Observable<GuardResult> {
    this.reset();
    const load$ = isOpen(this.current()) ? of(true) : from(this.tendraFacade.fetchIncidents());
    return load$.pipe(
      timeout({ first: INCIDENT_WAIT_MS, with: () => of(false) }),
      map(() => {
        this.hasFlowStarted = true;
        this.hasRepairServices = this.loadRepairServices();
        const { selfFixStep, diagnosis } = this.incident() ?? {};
        // Going back from the guide leads to the result of the earlier diagnosis.
        if (isSelfFix || selfFixStep) this.diagnosisResult.set(diagnosis);
        return isSelfFix || !isResumable(selfFixStep) || this.ways.redirect('self-fix', selfFixStep, queryParams);
      }),
    );
  }

  /** The answers stay until the next start, because their screen is still shown while it is being left. */
  leaveFlow(): void {
    this.hasFlowStarted = false;
    this.run++;
  }

  closeFlowAndGoBack(): void {
    void this.ways.close();
  }

  goBack(): void {
    this.ways.back();
  }

  updateIncident$(progress: string, withDiagnosis = false, outcome?: IncidentOutcome): Observable<unknown> {
    const id = this.incident()?.id;
    if (id === undefined) return of(null);
    const diagnosis = withDiagnosis ? this.diagnosisResult() : undefined;
    const issueDescription = outcome === 'USER_EXPLAINED' ? this.issueDescription() : undefined;
    // A report of progress that nobody waits for fails without a dialog.
    const isQuiet = !outcome && !this.isWaiting();
    return this.responses.send(id, { progress, outcome, diagnosis, issueDescription }, isQuiet);
  }

  /** Tells the backend of the answers, unless it has some for this incident. The user goes on whatever it says. */
  reportDiagnosis(): void {
    const held = this.current();
    if (held?.id === this.incident()?.id && held?.diagnosis) return;
    this.updateIncident$('DIAGNOSIS_FINISHED', true).subscribe({ error: () => undefined });
  }

  updateIncidentAndCloseFlow(state: SelfFixFlowState): void {
    this.closeAfter(state);
  }

  finishIncidentAndCloseFlow(outcome: IncidentOutcome): void {
    this.closeAfter('FINISHED', outcome);
  }

  async openOrSuggestRepairServices(): Promise<void> {
    if (this.isWaiting()) return;
    const { run } = this;
    // A browser opens a new tab only right after the tap, so an address that is known is not waited for.
    if (!this.bookARepairUrl()) {
      this.isWaiting.set(true);
      if (!(await this.hasRepairServices)) await (this.hasRepairServices = this.loadRepairServices());
      if (run !== this.run) return;
      this.isWaiting.set(false);
    }
    const url = this.bookARepairUrl();
    if (url) this.webView.openUrl(url);
    else await this.goTo.selfFix('CONTACT_INSTALLER');
  }

  private reset(): void {
    this.resets.next();
    this.ways.rememberOrigin();
    this.incident.set(undefined);
    this.diagnosisResult.set(undefined);
    this.issueDescription.set({ extraReason: '' });
    this.isWaiting.set(false);
    this.tendraFacade.supplementedIncident$
      .pipe(filter(isOpen), take(1), takeUntil(this.resets))
      .subscribe((incident) => this.incident.set(incident ?? undefined));
  }

  private async loadRepairServices(): Promise<boolean> {
    const home = await firstValueFrom(this.homeFacade.firstHomeOrFailure$);
    return !!home && this.tendraFacade.loadBrsData(home);
  }

  /** After a failure the flow stays open, with everything that was entered. */
  private closeAfter(progress: string, outcome?: IncidentOutcome): void {
    if (this.isWaiting()) return;
    const { run } = this;
    this.isWaiting.set(true);
    this.updateIncident$(progress, true, outcome)
      .pipe(finalize(() => run === this.run && this.isWaiting.set(false)))
      .subscribe({
        complete: () => run === this.run && this.closeFlowAndGoBack(),
        error: (error: unknown) => this.errorModal.showHttpErrorModal(error),
      });
  }
}
