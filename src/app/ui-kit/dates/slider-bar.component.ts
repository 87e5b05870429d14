import { Component, ElementRef, computed, inject, input, output, signal, viewChild } from '@angular/core';
import { TAP_PX } from '../behaviours/tap';
import { prefersLessMotion } from '../floating/play-animation';

const SPEED_WINDOW_MS = 100;
const FLING_SPEED = 0.3;
const SHARE_OF_WIDTH = 0.4;

/** A strip of entries, one in view. A swipe asks for the next or the previous one; the owner then changes them. */
@Component({
  selector: 'app-slider-bar',
  template: `<div #strip class="strip" [style.transform]="transform()"><ng-content /></div>`,
  styles: `
    :host {
      display: block;
      container-type: inline-size;
      overflow: clip;
      touch-action: pan-y;
      user-select: none;
    }

    .strip {
      display: flex;
    }
  `,
  host: {
    '(pointerdown)': 'start($event)',
    '(pointermove)': 'pan($event)',
    '(pointerup)': 'end($event)',
    '(pointercancel)': 'cancel()',
    '(pointerleave)': 'leave($event)',
    '(click)': 'clicked.emit()',
  },
})
export class SliderBarComponent {
  /** The entry in view. */
  readonly startWith = input(0);
  readonly next = output<void>();
  readonly previous = output<void>();
  readonly clicked = output<void>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');
  private readonly shift = signal(0);
  protected readonly transform = computed(() => this.place(this.shift()));
  private pointer?: { id: number; x: number; samples: { time: number; x: number }[] };
  private isPanning = false;

  constructor() {
    // A click that ends a pan is no tap, neither for this bar nor for what else listens on it.
    const swallow = (event: Event): void => {
      if (this.isPanning) event.stopImmediatePropagation();
    };
    this.element.addEventListener('click', swallow, { capture: true });
  }

  protected start(event: PointerEvent): void {
    if (this.pointer || event.button > 0) return;
    const { clientX: x, pointerId: id, timeStamp: time } = event;
    this.pointer = { id, x, samples: [{ time, x }] };
  }

  protected pan(event: PointerEvent): void {
    const { pointer } = this;
    if (pointer?.id !== event.pointerId) return;
    const distance = event.clientX - pointer.x;
    if (!this.isPanning) {
      if (Math.abs(distance) < TAP_PX) return;
      this.isPanning = true;
      this.element.setPointerCapture?.(event.pointerId);
    }
    pointer.samples.push({ time: event.timeStamp, x: event.clientX });
    this.shift.set(distance);
  }

  /** A pan keeps the pointer. A press that slips off the bar ends here, since its release is not heard. */
  protected leave({ pointerId }: PointerEvent): void {
    if (!this.isPanning && this.pointer?.id === pointerId) this.pointer = undefined;
  }

  protected end(event: PointerEvent): void {
    const { pointer } = this;
    if (pointer?.id !== event.pointerId) return;
    const oldest = pointer.samples.find(({ time }) => event.timeStamp - time <= SPEED_WINDOW_MS);
    const speed =
      oldest && event.timeStamp > oldest.time ? (event.clientX - oldest.x) / (event.timeStamp - oldest.time) : 0;
    const distance = event.clientX - pointer.x;
    const width = this.element.offsetWidth;
    let direction = 0;
    if (Math.abs(speed) > FLING_SPEED && Math.abs(distance) >= TAP_PX) direction = Math.sign(speed);
    else if (this.isPanning && Math.abs(distance) >= SHARE_OF_WIDTH * width) direction = Math.sign(distance);
    this.cancel(distance - direction * width);
    if (direction < 0) this.next.emit();
    if (direction > 0) this.previous.emit();
  }

  /** Brings the strip back to its place. After a swipe it starts where the new entry stood under the finger. */
  protected cancel(from = this.shift()): void {
    this.pointer = undefined;
    this.shift.set(0);
    setTimeout(() => (this.isPanning = false));
    if (!this.isPanning || prefersLessMotion()) return;
    this.strip().nativeElement.animate?.([{ transform: this.place(from) }, { transform: this.place(0) }], {
      duration: 200,
      easing: 'cubic-bezier(0.2, 0.8, 0.2, 1)',
    });
  }

  private place(shift: number): string {
    return `translateX(calc(${-100 * this.startWith()}% + ${shift}px))`;
  }
}
