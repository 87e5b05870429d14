import { DestroyRef, inject } from '@angular/core';
import { BehaviorSubject, Observable, ReplaySubject, Subscription, take, tap } from 'rxjs';
import { unsubscribeAll, whileBusy } from '../../base/streams';

/** Holds one piece of data of a feature: loaded on request, with flags for what is under way. */
export abstract class LoadableDataState<T> {
  private readonly dataSubject = new BehaviorSubject<T | null>(null);
  private readonly isLoadingSubject = new BehaviorSubject(false);
  private readonly isUpdatingSubject = new BehaviorSubject(false);
  /** Named, so that a new one can take the place of an old one. */
  protected readonly subscriptions: Record<string, Subscription | undefined> = {};
  protected abstract readonly loadData$: Observable<T>;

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
   * request; a failure reaches them, too.
   */
  loadData(): Observable<T> {
    this.subscriptions['loadData']?.unsubscribe();
    const load = new ReplaySubject<T>(1);
    this.subscriptions['loadData'] = this.loadData$
      .pipe(
        take(1),
        tap((data) => {
          this.loadedAtLeastOnce = true;
          this.updateData(data);
        }),
        whileBusy(this.isLoadingSubject),
      )
      .subscribe(load);
    return load.asObservable();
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
    unsubscribeAll(this.subscriptions);
  }
}
