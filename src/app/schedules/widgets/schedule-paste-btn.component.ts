/*
 * Reports a click to the page and shows a check mark for the pasted day. The button is truly
 * disabled until the shared service names a copied day; refusing for the page's own reasons is
 * done in the click handler instead. The check mark hangs on a flag tied to isSaving, which a
 * click also sets directly.
 */
import { Component, DestroyRef, booleanAttribute, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { flagWhile } from '../../base/flag-while';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { CHECK_MARK_MS, ScheduleCopyBtnService } from './schedule-copy-btn.service';
import { dropRepeatedClicks } from '../../ui-kit/buttons/drop-repeated-clicks';

/** While a day is saved the button only refuses clicks, so that it keeps the keyboard's focus. */
@Component({
  selector: 'app-schedule-paste-btn',
  imports: [SvgSymbolDirective],
  // The browser's own paste event would reach whoever listens to the output of the same name.
  template: `
    <button
      type="button"
      i18n-aria-label
      aria-label="Paste Schedule"
      i18n-title
      title="Paste Schedule"
      [class.is-done]="isPasted()"
      [disabled]="!copiedBy()"
      [attr.aria-disabled]="isDisabled() || null"
      (click)="onClick($event)"
      (paste)="$event.stopPropagation()"
    >
      <svg [appSvgSymbol]="isPasted() ? 'check-sign' : 'paste'" appSvgSize="20px" aria-hidden="true"></svg>
    </button>
  `,
  styleUrl: './day-button.css',
})
export class SchedulePasteBtnComponent {
  readonly isDisabled = input(false, { transform: booleanAttribute });
  readonly isSaving = input(false, { transform: booleanAttribute });
  /**
   * For pages where the mark should go by itself after CHECK_MARK_MS.
   */
  readonly automaticallyResetPastedStatus = input(false, { transform: booleanAttribute });
  // eslint-disable-next-line @angular-eslint/no-output-native -- the name that all schedules use
  readonly paste = output();

  /**
   * Null after the service is cleared and undefined before the first copy; both disable the
   * button.
   */
  protected readonly copiedBy = toSignal(inject(ScheduleCopyBtnService).lastActiveCopyBtn$);
  protected readonly isPasted = flagWhile(this.isSaving);
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    dropRepeatedClicks();
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  protected onClick(event: MouseEvent): void {
    event.stopPropagation();
    // aria-disabled does not stop clicks, so they are refused here. The detail counts clicks in a
    // row: the second of a double click has 2 and is dropped, while the keyboard's has 0 and
    // passes.
    if (this.isDisabled() || event.detail > 1) return;
    this.isPasted.set(true);
    this.paste.emit();
    // An older timer would end the new mark early: after clicks at 0 and 1500 ms it would go at
    // 2000 instead of 3500.
    clearTimeout(this.timer);
    if (this.automaticallyResetPastedStatus()) this.timer = setTimeout(() => this.isPasted.set(false), CHECK_MARK_MS);
  }
}
