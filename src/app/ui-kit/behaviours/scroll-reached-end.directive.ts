/*
 * Tells once per arrival that the host has been scrolled to its end, though scroll events may keep
 * coming there. It looks only when the host scrolls, not when its content changes.
 */
import { Directive, ElementRef, booleanAttribute, inject, input, output } from '@angular/core';

@Directive({ selector: '[appScrollReachedEnd]', host: { '(scroll)': 'report()' } })
export class ScrollReachedEndDirective {
  readonly emitOnlyOnce = input(false, { transform: booleanAttribute });
  /** How many pixels before the end already count as the end. */
  readonly scrollOffset = input(0);
  readonly appScrollReachedEnd = output();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private isReported = false;

  protected report(): void {
    const { scrollHeight, scrollTop, clientHeight } = this.element;
    const isAtEnd = scrollHeight - scrollTop - this.scrollOffset() < clientHeight;
    if (isAtEnd && !this.isReported) {
      this.isReported = true;
      this.appScrollReachedEnd.emit();
    } else if (!isAtEnd && !this.emitOnlyOnce()) {
      // Leaving the end arms the next report; with `emitOnlyOnce` the flag stays set for good.
      this.isReported = false;
    }
  }
}
