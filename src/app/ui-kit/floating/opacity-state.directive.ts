/*
 * Sets opacity to 0 for 'transparent' and otherwise removes the inline value, so the style sheets
 * decide; the transition runs in both directions.
 */
import { Directive, input } from '@angular/core';

export enum OpacityState {
  Transparent = 'transparent',
  Opaque = 'opaque',
}

/** Fades an element that stays in the page. */
@Directive({
  selector: '[appOpacityState]',
  host: {
    '[style.opacity]': "appOpacityState() === 'transparent' ? 0 : null",
    '[style.transition]': "'opacity 300ms ease-in-out'",
  },
})
export class OpacityStateDirective {
  readonly appOpacityState = input.required<OpacityState | `${OpacityState}`>();
}
