/*
 * Scrolls smoothly to a given element on a click, within its nearest scrollable ancestor. Without
 * an element or such an ancestor, nothing happens.
 */
import { Directive, input } from '@angular/core';

function scrollContainerOf(element: HTMLElement): HTMLElement | null {
  for (let at = element.parentElement; at; at = at.parentElement)
    if (['auto', 'scroll'].includes(getComputedStyle(at).overflowY)) return at;
  return null;
}

@Directive({ selector: '[appClickScrollIntoView]', host: { '(click)': 'scroll()' } })
export class ClickScrollIntoViewDirective {
  readonly scrollTo = input<HTMLElement | null>();
  readonly scrollOffset = input(0);

  protected scroll(): void {
    const element = this.scrollTo();
    if (!element) return;
    // offsetTop counts from the offsetParent, so the container should be positioned. 500 with an
    // offset of 80 scrolls to 420.
    scrollContainerOf(element)?.scrollTo({ top: element.offsetTop - this.scrollOffset(), behavior: 'smooth' });
  }
}
