import { AfterViewInit, Directive, ElementRef, inject, model } from '@angular/core';

/** Two-way binding of a container's scroll offset. Only the first value moves the container. */
@Directive({ selector: '[appScrollPosition]', host: { '(scroll)': 'appScrollPosition.set(element.scrollTop)' } })
export class ScrollPositionDirective implements AfterViewInit {
  readonly appScrollPosition = model(0);
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  ngAfterViewInit(): void {
    this.element.scrollTop = this.appScrollPosition();
  }
}
