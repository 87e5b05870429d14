import { computed, signal } from '@angular/core';
import { LocalKey } from '../../base/stored-item';
import { lastFeedbackDate } from './feedback-history.service';

const PAUSE_MS = 14 * 86_400_000;
const THANKS_MS = 3000;

/** One card's feedback. All cards of a feature share the pause after it was sent. */
export class FeedbackState {
  readonly rating = signal<number | undefined>(undefined);
  readonly ratingGiven = computed(() => this.rating() !== undefined);
  readonly comment = signal<string | null>(null);
  readonly state;
  private thanks?: ReturnType<typeof setTimeout>;

  constructor(readonly localStorageKey: LocalKey) {
    const last = lastFeedbackDate(localStorageKey).get();
    // An unreadable date gives no number, and then nobody is asked.
    const isDue = Date.now() - (last === undefined ? 0 : Date.parse(last)) >= PAUSE_MS;
    this.state = signal<'ASK' | 'SENT' | 'DO_NOT_ASK'>(isDue ? 'ASK' : 'DO_NOT_ASK');
  }

  markAsSent(): void {
    lastFeedbackDate(this.localStorageKey).set(String(new Date()));
    this.state.set('SENT');
    this.thanks = setTimeout(() => this.state.set('DO_NOT_ASK'), THANKS_MS);
  }

  release(): void {
    clearTimeout(this.thanks);
  }
}
