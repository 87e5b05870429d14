import { Injectable, Signal, inject, signal } from '@angular/core';
import { ReplaySubject, map, merge, debounceTime } from 'rxjs';

/** How long a copy or paste button shows its check mark. */
export const CHECK_MARK_MS = 2000;

/** Tells the copy and paste buttons of one page which day was copied last. Each page provides its own. */
@Injectable()
export class ScheduleCopyBtnService {
  private readonly lastActive = new ReplaySubject<string | null>(1);

  readonly lastActiveCopyBtn$ = this.lastActive.asObservable();
  /** The same, but none again after a moment. */
  readonly currentActiveCopyBtnDebounced$ = merge(
    this.lastActive,
    this.lastActive.pipe(
      debounceTime(CHECK_MARK_MS),
      map(() => null),
    ),
  );

  activate(buttonId: string): void {
    this.lastActive.next(buttonId);
  }

  clear(): void {
    this.lastActive.next(null);
  }
}

/** The day that a page has copied. Create it where the page initialises its members. */
export class DayClipboard<T> {
  private readonly buttons = inject(ScheduleCopyBtnService);
  private readonly day = signal<T | null>(null);

  readonly remembered: Signal<T | null> = this.day.asReadonly();

  copy(day: T): void {
    this.day.set(day);
  }

  /** Also disables the paste buttons. */
  clear(): void {
    this.day.set(null);
    this.buttons.clear();
  }
}
