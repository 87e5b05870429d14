import { Signal, computed, linkedSignal, signal } from '@angular/core';
import { quietSave } from '../../base/quiet-save';

export interface ControlledRecord {
  /** A change or a load has failed since, so something else may hold by now. */
  isDoubtful?: boolean;
}

/**
 * What the user last asked of one record, from the touch until the record comes anew. It belongs to the record, so it
 * outlives the panel in which it was made. Whatever is asked next takes its place, whichever control that comes from.
 * Create it in an injection context.
 */
export class PendingChange<C extends object> {
  private readonly asked = signal<C | undefined>(undefined);
  /** The queue of the record lets nothing arrive that was asked for before the change has ended. */
  private readonly onItsWay = linkedSignal<unknown, C | undefined>({
    source: () => this.record(),
    computation: () => undefined,
  });
  private readonly save = quietSave<C>({ onPress: 'hold', onDestroy: 'keep', send: (change) => this.sendNow(change) });

  /** The change, while it has not been sent yet. */
  readonly waiting = computed(() => (this.save.waiting() ? this.asked() : undefined));
  /** Sent, and the record has not come anew. */
  readonly sent = this.onItsWay.asReadonly();
  readonly latest = computed(() => this.waiting() ?? this.sent());
  /** The record tells what holds. Otherwise also going back to what it says is a change. */
  readonly isSettled = computed(() => !this.sent() && !this.record()?.isDoubtful);

  /** After every change `record` has to give a new object, also when the change has failed. */
  constructor(
    private readonly request: (change: C) => void,
    private readonly record: Signal<ControlledRecord | null | undefined>,
  ) {}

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
