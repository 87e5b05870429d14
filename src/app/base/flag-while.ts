import { WritableSignal, linkedSignal } from '@angular/core';

/** A flag that its owner sets, and that falls with the condition. */
export const flagWhile = (condition: () => boolean): WritableSignal<boolean> =>
  linkedSignal<boolean, boolean>({ source: condition, computation: (holds, previous) => holds && !!previous?.value });
