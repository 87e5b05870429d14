import { Component, computed, input } from '@angular/core';
import { dropRepeatedClicks } from './drop-repeated-clicks';

export type ButtonLook = 'primary' | 'secondary' | 'tertiary' | 'destructive' | 'primary-ai' | 'tertiary-ai';

/** `<button kivoButton="secondary">` gives a button one of the looks of the kit. It acts once between two redraws. */
@Component({
  // eslint-disable-next-line @angular-eslint/component-selector -- a look for native buttons
  selector: 'button[kivoButton], a[kivoButton]',
  template: `<ng-content />`,
  host: { '[class]': 'classes()' },
})
export class ButtonComponent {
  readonly kivoButton = input<ButtonLook | ''>('primary');
  protected readonly classes = computed(() => `c-btn c-btn--${this.kivoButton() || 'primary'}`);

  constructor() {
    dropRepeatedClicks();
  }
}
