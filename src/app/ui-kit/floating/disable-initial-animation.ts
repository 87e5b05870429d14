import { Signal, signal } from '@angular/core';

/** True for the first millisecond: what is there by then shows without its enter animation. */
export function disableInitialAnimation(): Signal<boolean> {
  const isDisabled = signal(true);
  setTimeout(() => isDisabled.set(false), 1);
  return isDisabled.asReadonly();
}
