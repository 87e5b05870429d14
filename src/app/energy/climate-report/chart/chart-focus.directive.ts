import {
  DestroyRef,
  Directive,
  ElementRef,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import { IS_WEBVIEW } from '../../../base/is-webview';
import { TAP_PX } from '../../../ui-kit/behaviours/tap';
import { HOUR, QUARTER_HOUR } from '../data/climate-report-data';
import { Plot } from './climate-scales';

const HOLD_MS = 250;

/** In quarters of an hour. */
const KEY_STEPS: Partial<Record<string, number>> = {
  ArrowLeft: -1,
  ArrowDown: -1,
  ArrowRight: 1,
  ArrowUp: 1,
  PageDown: -4,
  PageUp: 4,
  Home: -Infinity,
  End: Infinity,
};

/**
 * The time that the user points at. A finger starts the focus state by holding still and ends it by lifting; in a
 * browser a click switches it on and off. To the keyboard and to screen readers the chart is a slider over the day.
 */
@Directive({
  selector: '[appChartFocus]',
  host: {
    role: 'slider',
    tabindex: '0',
    'aria-valuemin': '0',
    '[attr.aria-valuemax]': 'quarterOf(interval().to)',
    '[attr.aria-valuenow]': 'quarterOf(position())',
    '(pointerdown)': 'onPress($event)',
    '(pointerup)': 'onRelease($event)',
    '(pointercancel)': 'onRelease($event)',
    '(click)': 'onClick($event)',
    '(keydown)': 'onKey($event)',
    '(blur)': 'onBlur()',
  },
})
export class ChartFocusDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly isWebView = inject(IS_WEBVIEW);

  readonly plot = input.required<Plot>({ alias: 'appChartFocus' });
  readonly focusChange = output<boolean>();

  protected readonly interval = computed(() => this.plot().data.interval);
  readonly focused = signal(false);
  /** Stays after the focus state, so that the keys go on from there. Another day begins at noon. */
  readonly position = linkedSignal(() => Math.min(this.interval().from + QUARTER_HOUR + 12 * HOUR, this.interval().to));

  private press?: { x: number; y: number; isTap: boolean };
  private holding?: ReturnType<typeof setTimeout>;
  /** A click also gives the chart the keyboard's focus, but leaves the arrow keys to the page, which turns the days. */
  private wasPointedAt = false;

  constructor() {
    // A listener of the template would have the whole page checked at every move.
    fromEvent<PointerEvent>(this.host, 'pointermove')
      .pipe(takeUntilDestroyed())
      .subscribe((event) => this.onMove(event));
    inject(DestroyRef).onDestroy(() => clearTimeout(this.holding));
  }

  protected quarterOf(time: number): number {
    return Math.round((time - this.interval().from) / QUARTER_HOUR);
  }

  protected onPress({ clientX: x, clientY: y, isPrimary, button, pointerType, pointerId }: PointerEvent): void {
    if (!isPrimary || button) return;
    const press = { x, y, isTap: true };
    this.press = press;
    this.wasPointedAt = true;
    if (pointerType === 'mouse' && !this.isWebView) return;
    this.host.setPointerCapture(pointerId);
    this.holding = setTimeout(() => {
      press.isTap = false;
      this.showTooltip(this.timeAt(x));
    }, HOLD_MS);
  }

  private onMove({ clientX, clientY, isPrimary, buttons }: PointerEvent): void {
    const { press } = this;
    if (!isPrimary) return;
    if (buttons && press && Math.hypot(clientX - press.x, clientY - press.y) >= TAP_PX) {
      clearTimeout(this.holding);
      press.isTap = false;
    }
    if (!this.focused()) return;
    const time = this.timeAt(clientX);
    if (time <= this.interval().to) this.position.set(time);
  }

  protected onRelease({ isPrimary, pointerType }: PointerEvent): void {
    if (!isPrimary) return;
    clearTimeout(this.holding);
    if (this.isWebView || (pointerType !== 'mouse' && !this.press?.isTap)) this.hideTooltip();
  }

  protected onClick({ clientX }: MouseEvent): void {
    if (this.isWebView) return;
    if (this.focused()) this.hideTooltip();
    else if (this.press?.isTap) this.showTooltip(this.timeAt(clientX));
  }

  protected onKey(event: KeyboardEvent): void {
    const step = KEY_STEPS[event.key];
    const toggles = event.key === 'Enter' || event.key === ' ';
    if (event.key === 'Tab') return this.hideTooltip();
    if (event.altKey || event.ctrlKey || event.metaKey) return;
    if (this.focused() && (toggles || event.key === 'Escape')) this.hideTooltip();
    else if (toggles) this.showTooltip(this.position());
    else if (step && (this.focused() || !this.wasPointedAt))
      this.showTooltip(this.interval().from + Math.max(0, this.quarterOf(this.position()) + step) * QUARTER_HOUR);
    else return;
    event.preventDefault();
  }

  protected onBlur(): void {
    this.wasPointedAt = false;
    this.hideTooltip();
  }

  private timeAt(clientX: number): number {
    return this.plot().x.invert(clientX - this.host.getBoundingClientRect().left);
  }

  /** The hours of today that are still to come show the latest values. */
  private showTooltip(time: number): void {
    this.position.set(Math.min(time, this.interval().to));
    this.setFocused(true);
  }

  private hideTooltip(): void {
    this.setFocused(false);
  }

  private setFocused(focused: boolean): void {
    if (focused === this.focused()) return;
    this.focused.set(focused);
    this.focusChange.emit(focused);
  }
}
