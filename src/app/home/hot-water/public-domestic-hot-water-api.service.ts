import { Injectable, inject } from '@angular/core';
import { NEVER, Observable, ReplaySubject, Subscription, catchError, filter, map, of, switchMap, take } from 'rxjs';
import { DhwStateService } from '../../core/hot-water/dhw-state.service';
import { DomesticHotWaterAvailabilityStateService } from '../../core/hot-water/domestic-hot-water-availability-state.service';
import { hasHotWater } from '../../core/hot-water/hot-water';
import { injectQuietRetry } from '../../core/refresh/second-chances';

/** Whether the home screen shows the hot-water tile: the home has hot water, and its state is there. Nothing before that is known. */
@Injectable({ providedIn: 'root' })
export class PublicDomesticHotWaterApiService {
  private readonly availability = inject(DomesticHotWaterAvailabilityStateService);
  private readonly dhwState = inject(DhwStateService);
  private readonly retryQuietly = injectQuietRetry();
  private readonly available = new ReplaySubject<boolean>(1);
  private check?: Subscription;

  readonly widgetAvailable$ = this.available.asObservable();

  /** After a failure everything stays as it was until a later try succeeds. */
  checkAvailability(): Observable<boolean> {
    this.check?.unsubscribe();
    this.check = this.load()
      .pipe(catchError(() => this.retryQuietly(() => this.load(), NEVER)))
      .subscribe((isAvailable) => this.available.next(isAvailable));
    return this.widgetAvailable$;
  }

  private load(): Observable<boolean> {
    return this.availability.loadData().pipe(
      take(1),
      switchMap((type) => (hasHotWater(type) ? this.loadState() : of(false))),
    );
  }

  private loadState(): Observable<boolean> {
    return this.dhwState.loadDhwState().pipe(
      take(1),
      filter((state) => !!state),
      map(() => true),
    );
  }
}
