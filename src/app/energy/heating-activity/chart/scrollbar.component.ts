import { Component, DestroyRef, ElementRef, afterRenderEffect, effect, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { debounceTime, filter, fromEvent, map, merge, take, tap } from 'rxjs';

const RELEASE_MS = 100;

/** A scrollbar for another element, which hides its own. */
@Component({
  selector: 'app-scrollbar',
  template: `<div [style.width.px]="scrollWidth()"></div>`,
  styles: `
    :host {
      display: block;
      min-height: 8px;
      overflow: scroll hidden;
      scrollbar-color: auto;
      scrollbar-width: auto;
    }
    /* Firefox alone: elsewhere these would switch off the finer styles below. */
    @supports (-moz-appearance: none) {
      :host {
        scrollbar-color: #d7dee4 #f7f8fa;
        scrollbar-width: thin;
      }
      :host-context([data-theme='dark']) {
        scrollbar-color: var(--color-chart-axis) var(--color-background-secondary-lvl-1);
      }
    }
    div {
      height: 1px;
    }
    :host::-webkit-scrollbar {
      height: 8px;
      border-radius: 8px;
      background: #f7f8fa;
    }
    :host::-webkit-scrollbar-thumb {
      border-radius: 8px;
      background: #d7dee4;
    }
    :host-context([data-theme='dark'])::-webkit-scrollbar {
      background: var(--color-background-secondary-lvl-1);
    }
    :host-context([data-theme='dark'])::-webkit-scrollbar-thumb {
      background: var(--color-chart-axis);
    }
  `,
  // The keyboard and screen readers use the twin itself.
  host: { tabindex: '-1', 'aria-hidden': 'true', '(pointerdown)': 'hold()' },
})
export class ScrollbarComponent {
  readonly twin = input.required<HTMLElement>();
  readonly scrollWidth = input.required<number>();
  readonly released = output();

  private readonly strip = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** The side that scrolls first leads until it rests, so that the echo of the other does not pull it back. */
  private source?: HTMLElement;
  private readonly destroyRef = inject(DestroyRef);
  private isHeld = false;

  constructor() {
    const { strip } = this;
    effect((onCleanup) => {
      const twin = this.twin();
      const mirroring = merge(...[strip, twin].map((side) => fromEvent(side, 'scroll').pipe(map(() => side))))
        .pipe(
          filter((side) => (this.source ??= side) === side),
          tap((side) => ((side === twin ? strip : twin).scrollLeft = side.scrollLeft)),
          debounceTime(RELEASE_MS),
        )
        .subscribe(() => (this.source = undefined));
      onCleanup(() => mirroring.unsubscribe());
    });

    afterRenderEffect(() => {
      if (this.scrollWidth()) strip.scrollLeft = this.twin().scrollLeft;
    });
  }

  /** True also while the thumb is held still. */
  get isDragged(): boolean {
    return this.isHeld || this.source === this.strip;
  }

  /** Some browsers do not tell when a scrollbar is let go. A pointer that moves without a button tells it, too. */
  protected hold(): void {
    this.isHeld = true;
    merge(
      fromEvent(document, 'pointerup'),
      fromEvent(document, 'pointercancel'),
      fromEvent<PointerEvent>(document, 'pointermove').pipe(filter(({ buttons }) => !buttons)),
    )
      .pipe(take(1), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        this.isHeld = false;
        this.released.emit();
      });
  }
}
