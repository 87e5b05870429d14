import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { asDate, storedItem } from '../../base/stored-item';

/** When any banner was last dismissed. It outlives the page and is never cleared. */
export const bannerLastDismiss = storedItem('local', 'bannerLastDismiss', asDate);

@Injectable({ providedIn: 'root' })
export class BannerService {
  private readonly dismissals = new BehaviorSubject<void>(undefined);
  /** Gives one emission at once, so that its users choose their banner on each one alike. */
  readonly bannerWasDismissed$: Observable<void> = this.dismissals.asObservable();

  dismissBanner(): void {
    bannerLastDismiss.set(new Date());
    this.dismissals.next();
  }

  // Nothing uses what follows. It completes what is offered here.

  readonly lastDismissStorageKey = bannerLastDismiss.key;
}
