import { Observable, Subject } from 'rxjs';

/** The messages of one name. The latest one that nobody has heard waits for the next listener. */
export class MessageChannel {
  private readonly messages = new Subject<unknown>();
  private held?: { payload: unknown };

  get hasListeners(): boolean {
    return this.messages.observed;
  }

  push(payload: unknown): void {
    if (this.messages.observed) this.messages.next(payload);
    else this.held = { payload };
  }

  dropHeld(): void {
    this.held = undefined;
  }

  listen(onEnd: () => void): Observable<unknown> {
    return new Observable((listener) => {
      const subscription = this.messages.subscribe(listener);
      subscription.add(onEnd);
      const held = this.held;
      this.held = undefined;
      if (held) listener.next(held.payload);
      return subscription;
    });
  }
}
