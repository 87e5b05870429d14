import { DestroyRef, Signal, inject, signal } from '@angular/core';

const CONFIRMATION_MS = 2000;

export interface CopyOutcome {
  readonly state: Signal<'copied' | 'failed' | undefined>;
  report(isCopied: boolean): void;
  clear(): void;
}

/** What became of the last copy to the clipboard. A confirmation goes by itself, a failure stays to be read. */
export function copyOutcome(): CopyOutcome {
  const state = signal<'copied' | 'failed' | undefined>(undefined);
  let timer: ReturnType<typeof setTimeout> | undefined;
  const clear = (): void => {
    clearTimeout(timer);
    state.set(undefined);
  };
  inject(DestroyRef).onDestroy(clear);

  return {
    state,
    clear,
    report(isCopied) {
      clear();
      state.set(isCopied ? 'copied' : 'failed');
      if (isCopied) timer = setTimeout(clear, CONFIRMATION_MS);
    },
  };
}
