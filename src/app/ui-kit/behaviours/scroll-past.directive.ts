import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';

/**
 * Lets a finger scroll the page from a slider without moving it. Browsers move a slider as soon as it is touched, so its
 * new value stays unheard until the finger drags sideways or lifts, and is taken back when the page scrolls instead.
 */
@Directive({ selector: 'input[appScrollPast]' })
export class ScrollPastDirective {
  private readonly slider = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  /** A touch of which nobody knows yet what it will become. */
  private touch?: { x: number; y: number; valueBefore: string };

  constructor() {
    const listening = new AbortController();
    inject(DestroyRef).onDestroy(() => listening.abort());
    const on = <K extends keyof HTMLElementEventMap>(
      type: K,
      listener: (event: HTMLElementEventMap[K]) => void,
    ): void => this.slider.addEventListener(type, listener, { capture: true, signal: listening.signal });

    on('pointerdown', ({ pointerType, isPrimary, clientX: x, clientY: y }) => {
      if (!isPrimary) return;
      this.touch = pointerType === 'mouse' ? undefined : { x, y, valueBefore: this.slider.value };
    });
    on('pointermove', ({ clientX, clientY }) => {
      if (this.touch && Math.abs(clientX - this.touch.x) > Math.abs(clientY - this.touch.y)) this.tell();
    });
    on('pointerup', () => this.tell());
    on('pointercancel', () => {
      if (!this.touch) return;
      this.slider.value = this.touch.valueBefore;
      this.touch = undefined;
    });
    on('input', (event) => {
      if (this.touch) event.stopImmediatePropagation();
    });
  }

  private tell(): void {
    const { touch } = this;
    this.touch = undefined;
    if (touch && touch.valueBefore !== this.slider.value) this.slider.dispatchEvent(new Event('input'));
  }
}
