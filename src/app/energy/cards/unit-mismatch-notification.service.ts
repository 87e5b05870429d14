import { Injectable, signal } from '@angular/core';
import { subDays } from 'date-fns';
import { isValidDate, now, toDateTime } from '../../base/time/date-time';
import { persistedJson } from '../../core/stored-items/persisted-json';

interface NoticeState {
  lastClosed: string;
  /** How many more times the notice may come back. */
  counter: number;
}

const RETURNS = 2;
const QUIET_DAYS = 30;

/** Decides when the panel says that its figures are not in the preferred unit. */
@Injectable()
export class VlyPanelUnitMismatchNotificationService {
  private readonly stored = persistedJson<NoticeState | null>('vlyPanelUnitMismatchNotification', ['ACCOUNT']);
  /** Null when the notice was never closed. Undefined until the storage has answered, so that it cannot flash up. */
  private readonly state = signal<NoticeState | null | undefined>(undefined);

  constructor() {
    void this.stored
      .read()
      .then((state) =>
        this.state.set(typeof state?.counter === 'number' && isValidDate(state.lastClosed) ? state : null),
      );
  }

  shouldShowMessage(isInPreferredUnit: boolean): boolean {
    const state = this.state();
    if (isInPreferredUnit || state === undefined) return false;
    return !state || (state.counter > 0 && toDateTime(state.lastClosed) <= subDays(now(), QUIET_DAYS));
  }

  hideMessageForOneMonth(): void {
    const before = this.state();
    const state = { lastClosed: new Date().toISOString(), counter: before ? before.counter - 1 : RETURNS };
    this.stored.write(state);
    this.state.set(state);
  }
}
