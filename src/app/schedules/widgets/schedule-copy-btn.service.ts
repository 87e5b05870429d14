import { LiveAnnouncer } from '@angular/cdk/a11y';
import { Injectable, inject, signal } from '@angular/core';
import { ObservableInput, ReplaySubject, debounceTime, firstValueFrom, from, map, merge } from 'rxjs';

/** How long a copy or paste button shows its check mark. */
export const CHECK_MARK_MS = 2000;

/** Tells the copy and paste buttons of one page which day was copied last. Each page provides its own. */
@Injectable()
export class ScheduleCopyBtnService {
  private readonly lastActive = new ReplaySubject<string | null>(1);

  readonly lastActiveCopyBtn$ = this.lastActive.asObservable();
  /** The last copied day, then null after a moment, when its check mark goes. */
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
  private readonly announcer = inject(LiveAnnouncer);
  private readonly day = signal<T | null>(null);

  copy(day: T): void {
    this.day.set(day);
    void this.announcer.announce($localize`Schedule copied`, 5000);
  }

  /** `save` tells whether the day was saved. A refusal opens a dialog, which speaks for itself. */
  async paste(save: (day: T) => ObservableInput<boolean>): Promise<void> {
    const day = this.day();
    if (day === null) return;
    const isSaved = await firstValueFrom(from(save(day)), { defaultValue: false });
    if (isSaved) void this.announcer.announce($localize`Schedule pasted`, 5000);
  }

  /** Also disables the paste buttons. */
  clear(): void {
    this.day.set(null);
    this.buttons.clear();
  }
}
