/*
 * Gives projected content the height that is left over in a flex column, and scrolls it there.
 * Padding and scroll padding at the bottom use the same variables, so a focused item scrolled into
 * view keeps clear of that strip too.
 */
import { Component } from '@angular/core';
import { scrollByKeyboard } from '../behaviours/scroll-by-keyboard';

/** The scrolling middle of a panel. */
@Component({
  selector: 'kivo-panel-body',
  template: `<ng-content />`,
  styles: `
    :host {
      display: flex;
      flex: 1 1 0;
      flex-direction: column;
      min-height: 0;
      padding: var(--kvd-padding) var(--kvd-padding) var(--kvd-panel-body-bottom, var(--kvd-safe-padding-bottom));
      overflow: hidden auto;
      scroll-padding-bottom: var(--kvd-panel-body-bottom, var(--kvd-safe-padding-bottom));
      overscroll-behavior: contain;
    }
    :host(:focus-visible) {
      outline-offset: -2px;
    }
    /* Pages keep to a column that is easy to read. */
    :host-context(kivo-split-view, kivo-single-view) {
      padding-inline: max(var(--kvd-padding), (100% - 880px) / 2);
    }
    :host(:has(.skill-settings-header)) {
      padding-top: 0;
      padding-inline: 0;
    }
  `,
})
export class PanelBodyComponent {
  constructor() {
    // Takes no element and is called while the constructor runs, where inject() works.
    scrollByKeyboard();
  }
}
