import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { asJson, storedItem } from '../../base/stored-item';
import { now } from '../../base/time/date-time';

const PERSISTABLE_PARAMS = ['analyticsConsentGranted', 'width'];
const MONTH_STRING_FORMAT = /^\d{4}-\d{2}$/;

const persistableQueryParams = storedItem('session', 'persistableQueryParams', asJson<Record<string, string>>());

function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** What the host and opening links tell in the address. Some of it stays known to later pages of the browser tab. */
@Injectable({ providedIn: 'root' })
export class QueryParamService {
  private readonly router = inject(Router);

  get(name: string): string | undefined {
    const inRoute = this.router.routerState.snapshot.root.queryParamMap.get(name);
    const inAddress = new URLSearchParams(location.search).get(name);
    const kept = this.getPersistedQueryParam(name);
    const found = name === 'fullScreen' ? kept || inRoute || inAddress : inRoute || inAddress || kept;
    return found ? decode(found) : undefined;
  }

  isAnalyticsConsentGranted(): boolean | undefined {
    const value = this.get('analyticsConsentGranted');
    return value === undefined ? undefined : value === 'true';
  }

  persistParams(): void {
    for (const name of PERSISTABLE_PARAMS) {
      const value = this.get(name);
      if (value) this.updatePersistedQueryParam(name, value === 'null' ? undefined : value);
    }
  }

  updatePersistedQueryParam(name: string, value: string | undefined): void {
    const kept = persistableQueryParams.get() ?? {};
    if (value) kept[name] = value;
    else delete kept[name];
    persistableQueryParams.set(kept);
  }

  getPersistedQueryParam(name: string): string | undefined {
    return persistableQueryParams.get()?.[name];
  }

  // Nothing uses what follows. It completes what is offered here.

  /** The month asked for, else the one before the home's current one. */
  getMonthFormatted(): string {
    const month = this.get('month');
    if (month && MONTH_STRING_FORMAT.test(month)) return month;
    const today = now();
    return new Date(Date.UTC(today.getFullYear(), today.getMonth() - 1)).toISOString().slice(0, 7);
  }

  getFullScreenPersisted(): string | undefined {
    return this.getPersistedQueryParam('fullScreen');
  }
}
