import { Directive, ElementRef, inject } from '@angular/core';

/**
 * The large word of a panel, such as "On". A long one is set smaller, or a narrow phone would cut it. One with letters
 * that hang below the line stands higher, or they would lie on what follows.
 */
@Directive({ selector: '[appLargeWord]', host: { '[class.long]': 'isLong()', '[class.hanging]': 'isHanging()' } })
export class LargeWordDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected isLong(): boolean {
    return this.element.textContent.trim().length > 6;
  }

  protected isHanging(): boolean {
    return /[gjpqy]/.test(this.element.textContent);
  }
}
