import { Component } from '@angular/core';

/** Blurs what scrolls beneath the phone's status bar. */
@Component({
  selector: 'kivo-status-bar-backdrop',
  template: `<ng-content />`,
  styles: `
    :host {
      position: fixed;
      inset: 0 0 auto;
      z-index: 20;
      height: var(--sait, 0);
      background: var(--color-background-status-bar);
      -webkit-backdrop-filter: blur(6px);
      backdrop-filter: blur(6px);
    }
  `,
})
export class StatusBarBackdropComponent {}
