/*
 * Shows a chosen star at once, but reports it 300 ms after the last click. Every click restarts
 * the one timer; a call of `reportWaiting` or the end of the component reports early.
 */
import { Component, OnDestroy, input, linkedSignal, output, signal } from '@angular/core';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';

const REPORT_DELAY_MS = 300;

/** Five stars. Only the last choice of a quick series is reported. */
@Component({
  selector: 'app-star-rating',
  imports: [SvgSymbolDirective],
  templateUrl: './star-rating.component.html',
  styleUrl: './star-rating.component.css',
})
export class StarRatingComponent implements OnDestroy {
  readonly rating = input(0);
  readonly leftLabel = input<string>();
  readonly rightLabel = input<string>();
  readonly ratingChange = output<number>();

  protected readonly stars = [1, 2, 3, 4, 5];
  /**
   * Holds the user's choice until `rating` changes, then follows that.
   */
  protected readonly chosen = linkedSignal(this.rating);
  protected readonly hovered = signal(0);
  /**
   * Set only while a choice waits to be reported.
   */
  private reportTimer?: ReturnType<typeof setTimeout>;

  ngOnDestroy(): void {
    this.reportWaiting();
  }

  /** Whoever sends the rating cannot wait for the end of a quick series. */
  reportWaiting(): void {
    if (this.reportTimer) this.report();
  }

  protected choose(star: number): void {
    this.chosen.set(star);
    clearTimeout(this.reportTimer);
    this.reportTimer = setTimeout(() => this.report(), REPORT_DELAY_MS);
  }

  private report(): void {
    clearTimeout(this.reportTimer);
    // Without this, `reportWaiting` would report the same choice again.
    this.reportTimer = undefined;
    this.ratingChange.emit(this.chosen());
  }

  protected nameOf(star: number): string {
    // `count` names the placeholder in the translated message.
    return star === 1 ? $localize`1 star` : $localize`${star}:count: stars`;
  }
}
