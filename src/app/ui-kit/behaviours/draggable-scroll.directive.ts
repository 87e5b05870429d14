import { Directive, ElementRef, inject, signal } from '@angular/core';
import { TAP_PX } from './tap';

/** The strip moves twice as far as the mouse. */
const SPEED = 2;

/** Lets the mouse drag a horizontal strip, as a finger does. */
@Directive({
  selector: '[appDraggableScroll]',
  host: {
    '[style.cursor]': 'start() ? "grabbing" : "grab"',
    '(mousedown)': 'begin($event)',
    '(document:mousemove)': 'move($event)',
    '(document:mouseup)': 'end()',
  },
})
export class DraggableScrollDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly start = signal<{ x: number; scrollLeft: number } | undefined>(undefined);
  private hasMoved = false;

  constructor() {
    // Who drags the strip by one of its buttons does not press it.
    const keepFromButtons = (event: Event): void => {
      if (!this.hasMoved) return;
      event.preventDefault();
      event.stopPropagation();
    };
    this.element.addEventListener('click', keepFromButtons, { capture: true });
  }

  protected begin(event: MouseEvent): void {
    this.start.set({ x: event.pageX - this.element.offsetLeft, scrollLeft: this.element.scrollLeft });
  }

  protected move(event: MouseEvent): void {
    const start = this.start();
    if (!start) return;
    // The browser's own menu has swallowed the release.
    if (!event.buttons) return this.end();
    event.preventDefault();
    const distance = event.pageX - this.element.offsetLeft - start.x;
    this.element.scrollLeft = start.scrollLeft - distance * SPEED;
    this.hasMoved ||= Math.abs(distance) >= TAP_PX;
  }

  protected end(): void {
    this.start.set(undefined);
    // The click of this gesture comes first.
    setTimeout(() => (this.hasMoved = false));
  }
}
