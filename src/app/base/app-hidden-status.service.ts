import { DestroyRef, Injectable, inject } from '@angular/core';
import { BehaviorSubject, Observable, distinctUntilChanged, filter, map, skip } from 'rxjs';
import { asText, storedItem } from './stored-item';

export const lastTimeVisible = storedItem('session', 'lastTimeVisible', asText);

/** Whether the page is hidden. Hosts on Android start a page with no width before they show it. */
@Injectable({ providedIn: 'root' })
export class AppHiddenStatusService {
  private readonly hidden = new BehaviorSubject(false);
  readonly isAppHidden$: Observable<boolean> = this.hidden.pipe(distinctUntilChanged());

  /** Each time the page comes back into view. */
  readonly onShown$: Observable<void> = this.isAppHidden$.pipe(
    skip(1),
    filter((hidden) => !hidden),
    map(() => undefined),
  );

  constructor() {
    if (document.hidden === undefined) return;
    this.hidden.next(document.hidden || window.innerWidth === 0);
    const listeners = new AbortController();
    inject(DestroyRef).onDestroy(() => listeners.abort());
    if (window.innerWidth === 0) this.addAndroidFix(listeners.signal);
    const onChange = (): void => {
      if (!document.hidden) lastTimeVisible.set(new Date().toISOString());
      this.hidden.next(document.hidden);
    };
    document.addEventListener('visibilitychange', onChange, listeners);
  }

  private addAndroidFix(signal: AbortSignal): void {
    const onResize = (): void => {
      if (window.innerWidth === 0) return;
      window.removeEventListener('resize', onResize);
      this.hidden.next(false);
    };
    window.addEventListener('resize', onResize, { signal });
  }
}
