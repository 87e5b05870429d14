import { DestroyRef, inject } from '@angular/core';
import {
  BehaviorSubject,
  EMPTY,
  Observable,
  ReplaySubject,
  Subscription,
  catchError,
  defaultIfEmpty,
  finalize,
  last,
  map,
  of,
  switchMap,
  take,
  tap,
} from 'rxjs';
import { unsubscribeAll } from '../../base/streams';

/** Holds one piece of data of a feature: loaded on request, with flags for what is under way. */
export abstract class LoadableDataState<T> {
  private readonly dataSubject = new BehaviorSubject<T | null>(null);
  private readonly isLoadingSubject = new BehaviorSubject(false);
  private readonly isUpdatingSubject = new BehaviorSubject(false);
  /** Subscriptions have names, so that a new one can take the place of an old one. */
  protected readonly subscriptions: Record<string, Subscription | undefined> = {};
  protected abstract readonly loadData$: Observable<T>;
  /** Where the callers of the running load wait, and those of the loads that it replaced. */
  private awaited?: ReplaySubject<T>;
  private runningChanges = 0;

  readonly data$ = this.dataSubject.asObservable();
  readonly isLoading$ = this.isLoadingSubject.asObservable();
  readonly isUpdating$ = this.isUpdatingSubject.asObservable();
  loadedAtLeastOnce = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.unsubscribe());
  }

  get data(): T | null {
    return this.dataSubject.value;
  }

  /**
   * Ends a running load and starts a new one. Every subscriber of the answer gets the same value, without another
   * request; a failure reaches them, too. Whoever waited for the ended load gets the answer of the new one.
   */
  loadData(): Observable<T> {
    this.subscriptions['loadData']?.unsubscribe();
    const load = (this.awaited ??= new ReplaySubject<T>(1));
    const release = (): void => {
      if (this.awaited !== load) return;
      this.awaited = this.subscriptions['loadData'] = undefined;
    };
    this.setIsLoading(true);
    this.subscriptions['loadData'] = this.loadData$
      .pipe(
        take(1),
        // The load is released before anybody hears of its end, since they may start the next one.
        tap({ next: release, error: release, complete: release }),
        tap((data) => {
          this.loadedAtLeastOnce = true;
          this.updateData(data);
        }),
        // A listener may have started the next load by now.
        finalize(() => this.setIsLoading(!!this.awaited)),
      )
      .subscribe(load);
    return load.asObservable();
  }

  /**
   * Writes, then loads the data again; `isUpdating$` is true until both have ended. It starts at once and runs to its
   * end whether or not anybody listens. The answer tells whether the write succeeded, also when the load then fails.
   */
  change(write$: Observable<unknown>): Observable<boolean> {
    const answer = new ReplaySubject<boolean>(1);
    if (!this.runningChanges++) this.setIsUpdating(true);
    write$
      .pipe(
        last(),
        switchMap(() =>
          this.loadData().pipe(
            catchError(() => EMPTY),
            defaultIfEmpty(null),
          ),
        ),
        map(() => true),
        catchError(() => of(false)),
        tap(() => {
          if (!--this.runningChanges) this.setIsUpdating(false);
        }),
      )
      .subscribe(answer);
    return answer.asObservable();
  }

  updateData(data: T): void {
    this.dataSubject.next(data);
  }

  setIsLoading(isLoading: boolean): void {
    this.isLoadingSubject.next(isLoading);
  }

  setIsUpdating(isUpdating: boolean): void {
    this.isUpdatingSubject.next(isUpdating);
  }

  unsubscribe(): void {
    const { awaited } = this;
    this.awaited = undefined;
    unsubscribeAll(this.subscriptions);
    awaited?.complete();
  }
}
