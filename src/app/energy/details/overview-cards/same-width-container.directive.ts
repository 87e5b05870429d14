import { DestroyRef, Directive, ElementRef, afterNextRender, inject } from '@angular/core';

/** Gives every child the width of the widest one, also when the content changes. */
@Directive({ selector: '[appSameWidthContainer]' })
export class SameWidthContainerDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly observer = new MutationObserver(() => this.equalize());

  constructor() {
    afterNextRender(() => this.equalize());
    inject(DestroyRef).onDestroy(() => this.observer.disconnect());
  }

  private equalize(): void {
    // The widths set here must not cause another pass.
    this.observer.disconnect();
    const children = Array.from(this.element.children) as HTMLElement[];
    for (const child of children) child.style.width = '';
    const widest = Math.max(0, ...children.map((child) => child.offsetWidth));
    // Nothing has a width while the element is not on the page.
    if (widest) for (const child of children) child.style.width = `${widest}px`;
    this.observer.observe(this.element, { attributes: true, characterData: true, childList: true, subtree: true });
  }
}
