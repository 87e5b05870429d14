import { Directive, ElementRef, inject, signal } from '@angular/core';

/** The strip moves twice as far as the mouse. */
const SPEED = 2;

/** Lets the mouse drag a horizontal strip, as a finger does. */
@Directive({
  selector: '[appDraggableScroll]',
  host: {
    '[style.cursor]': 'start() ? "grabbing" : "grab"',
    '(mousedown)': 'begin($event)',
    '(document:mousemove)': 'move($event)',
    '(document:mouseup)': 'start.set(undefined)',
  },
})
export class DraggableScrollDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly start = signal<{ x: number; scrollLeft: number } | undefined>(undefined);

  protected begin(event: MouseEvent): void {
    this.start.set({ x: event.pageX - this.element.offsetLeft, scrollLeft: this.element.scrollLeft });
  }

  protected move(event: MouseEvent): void {
    const start = this.start();
    if (!start) return;
    event.preventDefault();
    const distance = (event.pageX - this.element.offsetLeft - start.x) * SPEED;
    this.element.scrollLeft = start.scrollLeft - distance;
  }
}
