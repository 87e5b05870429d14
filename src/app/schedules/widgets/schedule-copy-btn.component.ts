/*
 * Reports a click to the page and shows a check mark for a moment afterwards. The mark is not a
 * state of the button: it compares its own id with the one that the shared service holds, so
 * copying another day moves the mark there.
 */
import { Component, booleanAttribute, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { ScheduleCopyBtnService } from './schedule-copy-btn.service';

@Component({
  selector: 'app-schedule-copy-btn',
  imports: [SvgSymbolDirective],
  // The browser's own copy event would reach whoever listens to the output of the same name.
  template: `
    <button
      type="button"
      i18n-aria-label
      aria-label="Copy Schedule"
      i18n-title
      title="Copy Schedule"
      [class.is-done]="isCopied()"
      [disabled]="disabled()"
      (click)="onClick($event)"
      (copy)="$event.stopPropagation()"
    >
      <svg [appSvgSymbol]="isCopied() ? 'check-sign' : 'copy'" appSvgSize="20px" aria-hidden="true"></svg>
    </button>
  `,
  styleUrl: './day-button.css',
})
export class ScheduleCopyBtnComponent {
  readonly disabled = input(false, { transform: booleanAttribute });
  // eslint-disable-next-line @angular-eslint/no-output-native -- the name that all schedules use
  readonly copy = output();

  private readonly buttons = inject(ScheduleCopyBtnService);
  /**
   * Random for each instance, so buttons of the same page never take each other's mark.
   */
  private readonly id = crypto.randomUUID();
  private readonly activeId = toSignal(this.buttons.currentActiveCopyBtnDebounced$);
  /**
   * The service sends null after 2000 ms without a new copy, which matches no id and brings the
   * copy symbol back.
   */
  protected readonly isCopied = computed(() => this.activeId() === this.id);

  protected onClick(event: Event): void {
    // Keeps the click from the card around the button, which listens for clicks too.
    event.stopPropagation();
    this.buttons.activate(this.id);
    this.copy.emit();
  }
}
