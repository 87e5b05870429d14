/*
 * Header, body and footer of a dialog, as elements or as attributes on other elements. After
 * rendering, the header and the body look up the dialog around them and link themselves to it as
 * its name and description. The header has to go first, because a body that finds no name becomes
 * the name itself.
 */
import { Component, ElementRef, afterNextRender, inject, input } from '@angular/core';
import { describeDialog, nameDialog } from './name-dialog';

@Component({
  selector: 'app-dialog-v2-header, [app-dialog-v2-header]',
  template: `<ng-content />`,
  styles: `
    :host {
      display: block;
      margin-bottom: 8px;
      font-size: min(1.0625rem, 34px);
      font-weight: 600;
      line-height: max(22px, 1.3em);
      text-align: center;
    }
  `,
})
export class DialogV2HeaderComponent {
  constructor() {
    const title = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // In the constructor the element is not yet in its place, so `closest` would find no dialog.
    // Outside of one it gives null, and `nameDialog` does nothing.
    afterNextRender(() => nameDialog(title.closest('[role="dialog"]'), title));
  }
}

@Component({
  selector: 'app-dialog-v2-body, [app-dialog-v2-body]',
  template: `<ng-content />`,
  styles: `
    :host {
      display: block;
      padding-top: 8px;
      font-size: min(0.9375rem, 30px);
      line-height: max(22px, 1.3em);
      text-align: center;
    }
  `,
})
export class DialogV2BodyComponent {
  constructor() {
    // The `read` phase runs after the phase that the header's callback uses, so a body that stands
    // before its header still comes second.
    const text = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // By then a title has given the dialog its name.
    afterNextRender({ read: () => describeDialog(text.closest('[role="dialog"]'), text) });
  }
}

/** The buttons of a dialog. Side by side each takes an equal share. */
@Component({
  selector: 'app-dialog-v2-footer, [app-dialog-v2-footer]',
  template: `<ng-content />`,
  styles: `
    :host {
      display: flex;
      gap: 8px;
      justify-content: center;
      margin-top: 26px;
    }
    :host(.vertical) {
      flex-direction: column;
      gap: 0;
    }
    :host(.horizontal) ::ng-deep .c-btn {
      flex: 1 1 0;
      min-width: 0;
      margin-top: 0;
      padding-inline: 8px;
    }
  `,
  host: { '[class]': "'app-dialog-v2-footer ' + stacking()" },
})
export class DialogV2FooterComponent {
  /**
   * Becomes a class of the host, which the styles above choose the layout by.
   */
  readonly stacking = input<'horizontal' | 'vertical'>('horizontal');
}

/** All that a dialog's template needs, for `imports`. */
export const DIALOG_V2_SLOTS = [DialogV2HeaderComponent, DialogV2BodyComponent, DialogV2FooterComponent] as const;
