import { Directive, effect, input, output } from '@angular/core';

/** Tells of a long sideways move of a finger or the mouse, when it ends. */
@Directive({
  selector: '[appSwipe]',
  host: {
    style: 'touch-action: pinch-zoom',
    '(pointerdown)': 'begin($event)',
    '(pointerup)': 'end($event)',
  },
})
export class SwipeDirective {
  /** Switched off for a moment, it also drops the move that is under way. */
  readonly enabled = input.required<boolean>({ alias: 'appSwipe' });
  /** In pixels. */
  readonly swipeDistance = input(150);
  readonly swipedLeft = output();
  readonly swipedRight = output();

  private start?: { x: number; y: number };

  constructor() {
    effect(() => {
      if (!this.enabled()) this.start = undefined;
    });
  }

  /** A second finger makes it a pinch. */
  protected begin({ clientX: x, clientY: y, isPrimary, button }: PointerEvent): void {
    this.start = this.enabled() && isPrimary && !button ? { x, y } : undefined;
  }

  protected end({ clientX, clientY }: PointerEvent): void {
    const { start } = this;
    this.start = undefined;
    if (!start || Math.abs(clientX - start.x) < Math.max(this.swipeDistance(), Math.abs(clientY - start.y))) return;
    (clientX < start.x ? this.swipedLeft : this.swipedRight).emit();
  }
}
