/*
 * Stacks projected buttons in a column that neither grows nor shrinks, and marks it as sticky when
 * asked to, except in a web view.
 */
import { Component, OnInit, inject, input, signal } from '@angular/core';
import { IS_WEBVIEW } from '../../base/is-webview';

/** The buttons at the bottom of a panel. */
@Component({
  selector: 'app-panel-footer',
  template: `<ng-content />`,
  styles: `
    :host {
      display: flex;
      flex: none;
      flex-direction: column;
      gap: 8px;
      /* 16 px from the panel's edge, also where the panel has spacing of its own. Long text ends above the buttons. */
      padding: 8px calc(16px - var(--kvd-panel-side, 16px)) var(--kvd-safe-padding-bottom);
    }
  `,
  host: { '[class.sticky-footer]': 'isSticky()' },
})
export class PanelFooterComponent implements OnInit {
  private readonly isWebView = inject(IS_WEBVIEW);
  protected readonly isSticky = signal(false);

  ngOnInit(): void {
    // Inputs have their first values here, not yet in the constructor. The class is decided once,
    // so a later change of the input does not alter it.
    this.isSticky.set(this.sticky() && !this.isWebView);
  }

  // Nothing binds what follows yet.

  readonly sticky = input(false);
}
