/*
 * Draws one dot per page, with optional arrows on both sides, and reports the page that the user
 * asks for. Dots and arrows all end in goToIndex, which bounds the index, moves shownPage at once
 * and emits it. A new currentPage from the parent then takes over shownPage again.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { clamp } from '../../../base/values';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';

@Component({
  selector: 'app-paginator',
  imports: [SvgSymbolDirective],
  // A button of the kit acts once between two redraws. Here every click counts.
  template: `
    @if (showArrows()) {
      <button
        type="button"
        class="arrow"
        i18n-aria-label
        aria-label="Previous page"
        [disabled]="shownPage() === 0"
        (click)="goToPrevious()"
      >
        <svg appSvgSymbol="arrow-left-button" aria-hidden="true"></svg>
      </button>
    }
    @for (page of pages(); track page) {
      <button
        type="button"
        class="dot"
        [attr.aria-label]="nameOf(page)"
        [attr.aria-current]="page === shownPage() || null"
        (click)="goToIndex(page)"
      ></button>
    }
    @if (showArrows()) {
      <button
        type="button"
        class="arrow"
        i18n-aria-label
        aria-label="Next page"
        [disabled]="shownPage() === pageCount() - 1"
        (click)="goToNext()"
      >
        <svg appSvgSymbol="arrow-right-button" aria-hidden="true"></svg>
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: center;
    }
    svg {
      width: 24px;
      height: 24px;
    }
    button {
      display: grid;
      place-content: center;
      width: 32px;
      height: 40px;
      padding: 0;
      border: 0;
      background: none;
      cursor: pointer;
    }
    .arrow {
      width: 40px;
    }
    .arrow:disabled {
      opacity: 0.38;
      cursor: not-allowed;
    }
    .dot::before {
      content: '';
      border: 4px solid var(--color-text-primary);
      border-radius: 50%;
      opacity: 0.2;
    }
    .dot[aria-current]::before {
      opacity: 1;
    }
  `,
})
export class PaginatorComponent {
  readonly pageCount = input.required<number>();
  /**
   * Counts from 0. While the parent leaves this value unchanged, shownPage keeps what the user
   * chose.
   */
  readonly currentPage = input(0);
  readonly showArrows = input(true);
  readonly pageChanged = output<number>();

  /** The page that was asked for last. Quick taps build on it before it is drawn. */
  protected readonly shownPage = linkedSignal(() => this.currentPage());
  /**
   * A pageCount of 3 gives [0, 1, 2], one dot each.
   */
  protected readonly pages = computed(() => Array.from({ length: this.pageCount() }, (_, page) => page));

  /**
   * Names count from 1: index 0 of 3 pages reads "Page 1 of 3".
   */
  protected nameOf = (page: number) => $localize`Page ${page + 1}:page: of ${this.pageCount()}:count:`;
  protected goToPrevious = () => this.goToIndex(this.shownPage() - 1);
  protected goToNext = () => this.goToIndex(this.shownPage() + 1);

  protected goToIndex(index: number): void {
    // An arrow can be clicked again before it is drawn as disabled. From page 0 goToPrevious asks
    // for -1, which is held at 0.
    const page = clamp(index, 0, this.pageCount() - 1);
    // A tap on the current dot, or past either end, must not report a page change.
    if (page === this.shownPage()) return;
    // Set before the emit and without waiting for the parent: two quick taps on "next" from page 0
    // emit 1 and then 2, not 1 twice.
    this.shownPage.set(page);
    this.pageChanged.emit(page);
  }
}
