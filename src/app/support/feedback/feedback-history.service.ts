import { Injectable } from '@angular/core';
import { LocalKey, StoredItem, asText, storedItem } from '../../base/stored-item';

/** When feedback on a feature was last sent from this browser or phone, as the browser's long date text. */
export const lastFeedbackDate = (localStorageKey: LocalKey): StoredItem<string> =>
  storedItem('local', localStorageKey, asText);

@Injectable({ providedIn: 'root' })
export class FeedbackHistoryService {
  getLocalStorageKey(feature: string): LocalKey {
    return `lastFeedbackDate_${feature}`;
  }

  // Nothing uses what follows. It completes what is offered here.

  wasFeedbackAlreadyGiven(feature: string): boolean {
    return !!lastFeedbackDate(this.getLocalStorageKey(feature)).get();
  }
}
