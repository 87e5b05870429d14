import { computed, signal } from '@angular/core';
import { Observable } from 'rxjs';
import { quietSave } from '../../base/quiet-save';

/**
 * What the user last asked of one record, from the touch until the backend's answer. It belongs to the record, so it
 * outlives the panel in which it was made. Whatever is asked next takes its place, whichever control that comes from.
 * Create it in an injection context.
 */
export class PendingChange<C extends object> {
  private readonly asked = signal<C | undefined>(undefined);
  private readonly onItsWay = signal<C | undefined>(undefined);
  private readonly save = quietSave<C>({ onPress: 'hold', onDestroy: 'keep', send: (change) => this.sendNow(change) });

  /** The change, while it has not been sent yet. */
  readonly waiting = computed(() => (this.save.waiting() ? this.asked() : undefined));
  /** Sent, and not answered yet. */
  readonly sent = this.onItsWay.asReadonly();
  readonly latest = computed(() => this.waiting() ?? this.sent());

  /** `isSaving$` is true from the request of a change until the record has been loaded again. */
  constructor(
    private readonly request: (change: C) => void,
    isSaving$: Observable<boolean>,
  ) {
    isSaving$.subscribe((isSaving) => isSaving || this.onItsWay.set(undefined));
  }

  sendLater(change: C, quietMs: number): void {
    this.asked.set(change);
    this.save.release(change, quietMs);
  }

  sendNow(change: C): void {
    this.sentElsewhere(change);
    this.request(change);
  }

  /** Takes the place of what was asked before, but something else sends it, such as a quick action for all rooms. */
  sentElsewhere(change: C): void {
    this.drop();
    this.onItsWay.set(change);
  }

  /** While a finger is down or a sheet is open, what waits stays, until the next change or the end of the page. */
  hold(): void {
    this.save.press();
  }

  drop(): void {
    this.save.cancel();
  }

  /** Sends at once what waits. */
  flush(): void {
    this.save.flush();
  }
}
