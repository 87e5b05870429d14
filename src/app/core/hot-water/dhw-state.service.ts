import { Injectable, inject } from '@angular/core';
import { BehaviorSubject, Observable, ReplaySubject, combineLatest, distinctUntilChanged, map, tap } from 'rxjs';
import { reloadAfterFailure } from '../../base/quietly';
import { whileBusy } from '../../base/streams';
import { ErrorModalService } from '../http/error-modal.service';
import { DhwApiService } from './dhw-api.service';
import { DhwState } from './hot-water';

/** The one place that holds the hot-water state, loads and changes it. */
@Injectable({ providedIn: 'root' })
export class DhwStateService {
  private readonly api = inject(DhwApiService);
  private readonly errorModal = inject(ErrorModalService);
  private readonly state = new BehaviorSubject<DhwState | undefined>(undefined);
  private readonly isFirstLoad = new BehaviorSubject(false);

  readonly dhwState$ = this.state.asObservable();
  /** The first load and the user's changes. Refreshing in the background shows nothing. */
  readonly isLoading$ = combineLatest([this.api.isChanging$, this.isFirstLoad]).pipe(
    map((flags) => flags.some(Boolean)),
    distinctUntilChanged(),
  );

  hasLoaded(): boolean {
    return !!this.state.value;
  }

  /** Starts at once. A failure reaches whoever listens. */
  loadDhwState(): Observable<DhwState> {
    const answer = new ReplaySubject<DhwState>(1);
    const load = this.api.getState().pipe(tap((state) => this.state.next(state)));
    (this.hasLoaded() ? load : load.pipe(whileBusy(this.isFirstLoad))).subscribe(answer);
    return answer.asObservable();
  }

  activateBoost(): void {
    this.change(this.api.activateBoost());
  }

  resumeSchedule(): void {
    this.change(this.api.resumeSchedule());
  }

  setOff(): void {
    this.change(this.api.setOff());
  }

  setSetpoint(value: number): void {
    this.change(this.api.setSetpoint(value));
  }

  /** After a failure the same state comes again, so that controls go back to it. */
  private change(request: Observable<DhwState>): void {
    request.pipe(reloadAfterFailure(() => this.loadDhwState())).subscribe({
      next: (state) => this.state.next(state),
      error: (error: unknown) => {
        this.errorModal.showHttpErrorModal(error);
        this.state.next(this.state.value && { ...this.state.value, isDoubtful: true });
      },
    });
  }
}
