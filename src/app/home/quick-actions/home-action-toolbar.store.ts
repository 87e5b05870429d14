import { Injectable, signal } from '@angular/core';

/** What the toolbars of one page life share. */
@Injectable({ providedIn: 'root' })
export class HomeActionToolbarStore {
  private readonly pending = signal(true);
  /** True until the first toolbar has everything that it needs. */
  readonly dataPending = this.pending.asReadonly();

  setDataPending(value: boolean): void {
    this.pending.set(value);
  }
}
