import { signal } from '@angular/core';

/** A bottom sheet whose choice is saved when it closes, and only when it changes something. */
export class SheetChoice<T> {
  private readonly openState = signal(false);
  private choice: T | null = null;

  readonly isOpen = this.openState.asReadonly();

  open(): void {
    this.choice = null;
    this.openState.set(true);
  }

  choose(value: T): void {
    this.choice = value;
  }

  /** Gives what is to be saved. */
  close(stored: T | null | undefined): T | null {
    const { choice } = this;
    this.choice = null;
    this.openState.set(false);
    return choice === stored ? null : choice;
  }
}
