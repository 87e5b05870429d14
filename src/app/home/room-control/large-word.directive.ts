import { Directive, ElementRef, inject } from '@angular/core';

/** The large word of a panel, such as "On". A long one is set smaller, or a narrow phone would cut it. */
@Directive({ selector: '[appLargeWord]', host: { '[class.long]': 'isLong()' } })
export class LargeWordDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected isLong(): boolean {
    return this.element.textContent.trim().length > 6;
  }
}
