/*
 * Wraps a template, handed over by injection, in the dialog element that fills the pane and is
 * found elsewhere by its b-panel class and its role.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, InjectionToken, TemplateRef, inject } from '@angular/core';

/** Carries a panel's template from its lifecycle into the pane. */
export const panelContents = new InjectionToken<TemplateRef<unknown>>('panelContents');

@Component({
  imports: [NgTemplateOutlet],
  template: `<div class="b-panel" role="dialog" aria-modal="true"><ng-container [ngTemplateOutlet]="contents" /></div>`,
  styles: `
    .b-panel {
      position: absolute;
      inset: 0;
      overflow: hidden;
      border-radius: 10px;
      background: var(--color-background-primary-lvl-1);
      box-shadow: var(--kvd-shadow-dialog);
      will-change: transform;
    }
    @media (max-width: 500px), (max-height: 480px) {
      .b-panel {
        border-radius: 0;
      }
    }
  `,
})
export class PanelHostComponent {
  /**
   * Has no default: the component can be created only with an injector that provides the template,
   * as getPanelPortal builds it.
   */
  protected readonly contents = inject(panelContents);
}
