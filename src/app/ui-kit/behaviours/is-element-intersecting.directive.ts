/*
 * Reports whether the host is in view, at the start of the observation and at each later change,
 * until the directive is destroyed. Without `IntersectionObserver` it reports nothing.
 */
import { AfterViewInit, DestroyRef, Directive, ElementRef, inject, input, output } from '@angular/core';

@Directive({ selector: '[appIsElementIntersecting]' })
export class IsElementIntersectingDirective implements AfterViewInit {
  readonly appIsElementIntersecting = output<boolean>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);

  ngAfterViewInit(): void {
    if (typeof IntersectionObserver === 'undefined') return;
    // Root and margin are read here once, so later changes of these inputs have no effect.
    const observer = new IntersectionObserver(
      (entries) => this.appIsElementIntersecting.emit(entries[0]?.isIntersecting ?? false),
      { root: this.rootElement(), rootMargin: this.rootMargin() },
    );
    observer.observe(this.element);
    this.destroyRef.onDestroy(() => observer.disconnect());
  }

  // Nothing binds what follows yet.

  readonly rootElement = input<Element | null>();
  readonly rootMargin = input('0px');
}
