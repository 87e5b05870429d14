import { DestroyRef, Signal, inject, signal } from '@angular/core';

export interface QuietSaveOptions<T> {
  /** How long nothing may change before the value is sent. */
  delayMs: number;
  /** A new gesture during the wait: "cancel" drops the waiting value, "keep" lets it go out. */
  onPress: 'cancel' | 'keep';
  /** The owner goes during the wait: the value is sent at once, dropped, or still sent in time. */
  onDestroy: 'send' | 'drop' | 'keep';
  /** A value that changes nothing is not sent. */
  isChange?: (value: T) => boolean;
  send: (value: T) => void;
}

export interface QuietSave<T> {
  /** A value waits for its quiet time. */
  readonly waiting: Signal<boolean>;
  press(): void;
  release(value: T): void;
  cancel(): void;
  /** Sends a waiting value at once. */
  flush(): void;
}

/** Saves what the user has set after a quiet moment, and only the last of several values. */
export function quietSave<T>({ delayMs, onPress, onDestroy, isChange, send }: QuietSaveOptions<T>): QuietSave<T> {
  const waiting = signal(false);
  let timer: ReturnType<typeof setTimeout>;
  let last: T;

  const cancel = (): void => {
    clearTimeout(timer);
    waiting.set(false);
  };
  const sendNow = (): void => {
    cancel();
    send(last);
  };

  inject(DestroyRef).onDestroy(() => {
    if (!waiting() || onDestroy === 'keep') return;
    if (onDestroy === 'send') sendNow();
    else cancel();
  });

  return {
    waiting: waiting.asReadonly(),
    cancel,
    flush: () => waiting() && sendNow(),
    press: () => onPress === 'cancel' && cancel(),
    release(value) {
      cancel();
      if (isChange && !isChange(value)) return;
      last = value;
      waiting.set(true);
      timer = setTimeout(sendNow, delayMs);
    },
  };
}
