import { Injectable, inject } from '@angular/core';
import { BehaviorSubject, Observable, ReplaySubject, combineLatest, distinctUntilChanged, map, take, tap } from 'rxjs';
import { reloadAfterFailure } from '../../base/quietly';
import { whileBusy } from '../../base/streams';
import { WriteQueue } from '../http/write-queue';
import { DhwApiService } from './dhw-api.service';
import { DhwState } from './hot-water';

/** The one place that holds the hot-water state, loads and changes it. */
@Injectable({ providedIn: 'root' })
export class DhwStateService {
  private readonly api = inject(DhwApiService);
  private readonly state = new BehaviorSubject<DhwState | undefined>(undefined);
  private readonly isChanging = new BehaviorSubject(false);
  private readonly isFirstLoad = new BehaviorSubject(false);
  private readonly writes = new WriteQueue();
  private changes = 0;

  readonly dhwState$ = this.state.asObservable();
  /** The first load and the user's changes. Refreshing in the background shows nothing. */
  readonly isLoading$ = combineLatest([this.isChanging, this.isFirstLoad]).pipe(
    map((flags) => flags.some(Boolean)),
    distinctUntilChanged(),
  );

  hasLoaded(): boolean {
    return !!this.state.value;
  }

  /** Starts at once. A failure reaches whoever listens. */
  loadDhwState(): Observable<DhwState> {
    const { changes } = this;
    const answer = new ReplaySubject<DhwState>(1);
    const load = this.api.getState().pipe(
      take(1),
      tap((state) => {
        // An answer that was asked for before a change, or during one, may lack the change.
        if (changes === this.changes && !this.isChanging.value) this.state.next(state);
      }),
    );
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

  /** The answer to the last change counts. After a failure the same state comes again, so that controls go back to it. */
  private change(request: Observable<DhwState>): void {
    const change = ++this.changes;
    const finish = (state: DhwState | undefined): void => {
      if (change !== this.changes) return;
      this.state.next(state);
      this.isChanging.next(false);
    };
    this.isChanging.next(true);
    this.writes
      .add(request)
      .pipe(reloadAfterFailure(() => this.loadDhwState()))
      .subscribe({ next: finish, error: () => finish(this.state.value && { ...this.state.value }) });
  }
}
