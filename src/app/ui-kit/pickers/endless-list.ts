import { Signal, WritableSignal, signal } from '@angular/core';

export type WheelEnd = 'top' | 'bottom';

/**
 * The entries of a wheel that never ends: whole cycles of a sequence, one more for each end that is reached. Beyond
 * the threshold the oldest entries go. Since only whole cycles come and go, every position keeps its value.
 */
export class EndlessList<T> {
  private readonly list: WritableSignal<readonly T[]>;
  readonly entries: Signal<readonly T[]>;

  constructor(
    private readonly cycle: readonly T[],
    private readonly limits: { threshold: number; dropped: number },
    cyclesAtStart = 1,
  ) {
    this.list = signal(Array.from({ length: cyclesAtStart }, () => cycle).flat());
    this.entries = this.list.asReadonly();
  }

  grow(end: WheelEnd): void {
    this.list.update((entries) => {
      const kept = entries.length > this.limits.threshold ? entries.slice(this.limits.dropped) : entries;
      return end === 'bottom' ? [...kept, ...this.cycle] : [...this.cycle, ...kept];
    });
  }
}
