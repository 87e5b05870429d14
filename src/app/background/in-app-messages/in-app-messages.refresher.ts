import { Injectable, Injector, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Observable, of } from 'rxjs';
import { environment } from '../../base/environment';
import { DataRefreshService } from '../../core/refresh/data-refresh.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { IterableStore } from './iterable.store';

/** Looks for new messages while the home screen is open. A failed look stays inside the store. */
@Injectable({ providedIn: 'root' })
export class InAppMessagesRefreshService extends DataRefreshService<object> {
  override readonly DATA_TYPE = 'Iterable InApp Messages';
  override maxAgeInMilliSeconds = environment.envName === 'production' ? 120_000 : 30_000;
  private readonly messages = inject(IterableStore);
  private readonly paths = inject(NavigationHelper);
  private readonly injector = inject(Injector);

  initialize(): void {
    toObservable(this.messages.enabled, { injector: this.injector }).subscribe((isEnabled) => {
      // While messages are off, a navigation must not switch the refresher on again.
      this.isInitialized = isEnabled;
      if (!isEnabled) return this.deactivate();
      this.lastRefreshTimestamp = Date.now();
      void this.messages.fetchMessages();
      this.activate();
    });
  }

  checkUrl(url: string): boolean {
    return url.startsWith(this.paths.homePath());
  }

  loadData(): Observable<object> {
    void this.messages.fetchMessages();
    return of({});
  }

  refreshLocalStateData(): void {
    // `fetchMessages` has put the messages into their store.
  }
}
