/*
 * Frames projected content in a small box, whose two flags do no more than switch classes on the
 * host.
 */
import { Component, booleanAttribute, input } from '@angular/core';

/** The value at the end of a list row. */
@Component({
  selector: 'app-activatable-data-box',
  template: '<ng-content />',
  styles: `
    :host {
      display: block;
      max-width: min(120px, 31vw);
      padding: 4px 10px;
      border-radius: 8px;
      color: var(--color-text-primary);
      background: var(--color-background-tertiary-lvl-1);
    }
    :host(.is-active) {
      font-weight: 600;
      color: var(--color-text-accent);
    }
  `,
  host: { '[class.is-active]': 'active()', '[class.ellipsis-text]': 'ellipsisText()' },
})
export class ActivatableDataBoxComponent {
  /**
   * booleanAttribute lets the bare attribute count as true, so a template can write active without
   * a binding; the same holds for ellipsisText.
   */
  readonly active = input(false, { transform: booleanAttribute });
  readonly ellipsisText = input(false, { transform: booleanAttribute });
}
