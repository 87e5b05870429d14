import { DestroyRef, Directive, ElementRef, computed, inject, input, model } from '@angular/core';
import { clamp } from '../../base/values';
import { WebViewService } from '../../host/bridge/web-view.service';

const LINGER_MS = 100;
const KEY_STEPS: Record<string, number> = {
  ArrowLeft: -1,
  ArrowDown: -1,
  ArrowRight: 1,
  ArrowUp: 1,
  PageDown: -6,
  PageUp: 6,
  Home: -Infinity,
  End: Infinity,
};

/**
 * Moves the focus of a chart over its stops with finger, mouse and arrow keys. The browser keeps vertical swipes for
 * scrolling. To a screen reader the chart is a slider, whose `aria-label` and `aria-valuetext` the chart provides.
 */
@Directive({
  selector: '[appChartPointer]',
  host: {
    '[attr.role]': 'stops().length ? "slider" : "img"',
    '[attr.tabindex]': 'stops().length ? 0 : null',
    '[attr.aria-valuemin]': 'stops().length ? 0 : null',
    '[attr.aria-valuemax]': 'stops().length ? stops().length - 1 : null',
    '[attr.aria-valuenow]': 'stops().length ? position() : null',
    style: 'touch-action: pan-y pinch-zoom; -webkit-user-select: none; user-select: none',
    '(pointerdown)': 'follow($event)',
    '(pointermove)': 'follow($event)',
    '(pointerleave)': 'release($event)',
    '(keydown)': 'step($event)',
    '(focus)': 'showForKeyboard()',
    '(blur)': 'focusIndex.set(null)',
  },
})
export class ChartPointerDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly webView = inject(WebViewService);
  private lingering?: ReturnType<typeof setTimeout>;

  /** In pixels from the element's left edge, ascending. */
  readonly stops = input.required<readonly number[]>({ alias: 'appChartPointer' });
  readonly startIndex = input(0);
  readonly focusIndex = model<number | null>(null);
  protected readonly position = computed(() => this.focusIndex() ?? this.startIndex());

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.lingering));
  }

  protected follow({ clientX, isPrimary }: PointerEvent): void {
    if (!isPrimary) return;
    const x = clientX - this.host.getBoundingClientRect().left;
    const distances = this.stops().map((stop) => Math.abs(stop - x));
    this.moveTo(distances.indexOf(Math.min(...distances)));
  }

  /** A finger leaves when it is lifted, and when the page begins to scroll. */
  protected release({ pointerType, isPrimary }: PointerEvent): void {
    if (pointerType === 'mouse') this.focusIndex.set(null);
    else if (isPrimary) this.lingering = setTimeout(() => this.focusIndex.set(null), LINGER_MS);
  }

  protected step(event: KeyboardEvent): void {
    const step = KEY_STEPS[event.key];
    if (!step || event.altKey || event.metaKey) return;
    event.preventDefault();
    this.moveTo(this.position() + step);
  }

  protected showForKeyboard(): void {
    if (this.host.matches(':focus-visible')) this.moveTo(this.position());
  }

  private moveTo(wanted: number): void {
    clearTimeout(this.lingering);
    const index = clamp(wanted, 0, this.stops().length - 1);
    if (index < 0 || index === this.focusIndex()) return;
    this.focusIndex.set(index);
    void this.webView.triggerHapticFeedback('impact');
  }
}
