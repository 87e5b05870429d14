/*
 * Keeps the scroll position of the strip and the selected id in step, in both directions.
 * Scrolling turns the position into an index, and choose turns an index into a position. Both go
 * through select, which updates the model and gives haptic feedback.
 */
import { Component, ElementRef, afterNextRender, computed, inject, input, model, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { observeElementResize } from '../../../base/streams';
import { clamp } from '../../../base/values';
import { WebViewService } from '../../../host/bridge/web-view.service';
import { OptionPictureComponent } from './option-picture.component';
import { ScrollableSelectorOption } from './scrollable-selector-option';

/**
 * A strip of options that snaps: the one in the middle is chosen. Keyboards and screen readers use a hidden group of
 * radio buttons, and the strip follows it.
 */
@Component({
  selector: 'app-scrollable-selector',
  imports: [OptionPictureComponent],
  templateUrl: './scrollable-selector.component.html',
  styleUrl: './scrollable-selector.component.css',
})
export class ScrollableSelectorComponent {
  private readonly webView = inject(WebViewService);
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');

  readonly options = input.required<ScrollableSelectorOption[]>();
  readonly availableFanLevels = input<readonly string[]>();
  readonly selectedOptionId = model<string>();

  /**
   * This is -1 if no option has the selected id. Then nothing is marked, not even as a neighbour.
   */
  private readonly selectedIndex = computed(() => this.options().findIndex(({ id }) => id === this.selectedOptionId()));
  protected readonly shown = computed(() => {
    const selected = this.selectedIndex();
    return this.options().map((option, index) => ({
      ...option,
      isSelected: index === selected,
      isNextToSelected: selected >= 0 && Math.abs(index - selected) === 1,
    }));
  });

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Without a selection the strip rests on the first option. A resize changes the scroll range,
    // so the same option then needs a new position.
    const settle = (): void => this.scrollTo(Math.max(0, this.selectedIndex()), 'instant');
    // The strip element exists only after rendering, so it cannot be scrolled in the constructor.
    afterNextRender(settle);
    observeElementResize(host).pipe(takeUntilDestroyed()).subscribe(settle);
  }

  protected scrollTo(index: number, behavior: ScrollBehavior): void {
    const strip = this.strip().nativeElement;
    // With five options and a range of 400, index 3 lies at 3 * 400 / 4 = 300. The minimum of 1
    // avoids dividing by zero for a single option.
    const left = (index * this.scrollRange()) / Math.max(1, this.options().length - 1);
    strip.scrollTo?.({ left, behavior });
  }

  protected onScroll(): void {
    const last = this.options().length - 1;
    const range = this.scrollRange();
    if (last < 1 || range <= 0) return;
    const index = Math.round((this.strip().nativeElement.scrollLeft / range) * last);
    // The reverse of scrollTo: 290 of 400 with five options is 2.9 and rounds to 3. Clamping
    // covers a strip that bounces past its ends.
    this.select(clamp(index, 0, last));
  }

  protected choose(index: number): void {
    this.select(index);
    this.scrollTo(index, 'instant');
  }

  private select(index: number): void {
    const { id } = this.options()[index];
    // Many scroll events fall on the same option, and only a real change may be felt.
    if (id === this.selectedOptionId()) return;
    this.selectedOptionId.set(id);
    void this.webView.triggerHapticFeedback('selection');
  }

  private scrollRange(): number {
    const { scrollWidth, clientWidth } = this.strip().nativeElement;
    return scrollWidth - clientWidth;
  }
}
