import { DestroyRef, Signal, inject, signal } from '@angular/core';
import { isPageGoing, onPageHide } from './page-hide';

export interface QuietSaveOptions<T> {
  /** How long nothing may change before the value is sent, unless its release says so. */
  delayMs?: number;
  /** A new gesture during the wait: "cancel" drops the waiting value, "hold" lets it wait on, "keep" lets it go out. */
  onPress: 'cancel' | 'hold' | 'keep';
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
  release(value: T, delayMs?: number): void;
  cancel(): void;
  /** Sends a waiting value at once. */
  flush(): void;
}

/**
 * Saves what the user has set after a quiet moment, and only the last of several values. When the page is hidden,
 * reloaded or closed, a waiting value is sent at once, and its request outlives the page. For that, `send` must start
 * the request without waiting for a timer or for another answer.
 */
export function quietSave<T>({ delayMs, onPress, onDestroy, isChange, send }: QuietSaveOptions<T>): QuietSave<T> {
  const waiting = signal(false);
  let timer: ReturnType<typeof setTimeout>;
  let stopListening: (() => void) | undefined;
  let last: T;

  const cancel = (): void => {
    clearTimeout(timer);
    stopListening?.();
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
    press() {
      if (onPress === 'cancel') cancel();
      else if (onPress === 'hold') clearTimeout(timer);
    },
    release(value, ownDelayMs = delayMs) {
      cancel();
      if (isChange && !isChange(value)) return;
      last = value;
      if (isPageGoing()) return sendNow();
      waiting.set(true);
      stopListening = onPageHide(sendNow);
      timer = setTimeout(sendNow, ownDelayMs);
    },
  };
}
