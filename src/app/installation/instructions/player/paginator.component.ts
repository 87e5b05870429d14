import { Component, computed, input, output } from '@angular/core';
import { IconButtonComponent } from '../../../ui-kit/buttons/icon-button.component';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';

@Component({
  selector: 'app-paginator',
  imports: [IconButtonComponent, SvgSymbolDirective],
  template: `
    @if (showArrows()) {
      <button
        type="button"
        kivoIconButton
        i18n-aria-label
        aria-label="Previous page"
        [disabled]="currentPage() === 0"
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
        [attr.aria-current]="page === currentPage() || null"
        (click)="goToIndex(page)"
      ></button>
    }
    @if (showArrows()) {
      <button
        type="button"
        kivoIconButton
        i18n-aria-label
        aria-label="Next page"
        [disabled]="currentPage() === pageCount() - 1"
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
    .dot {
      display: grid;
      place-content: center;
      width: 32px;
      height: 40px;
      padding: 0;
      border: 0;
      background: none;
      cursor: pointer;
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
  readonly currentPage = input(0);
  readonly showArrows = input(true);
  readonly pageChanged = output<number>();

  protected readonly pages = computed(() => Array.from({ length: this.pageCount() }, (_, page) => page));

  protected nameOf = (page: number) => $localize`Page ${page + 1}:page: of ${this.pageCount()}:count:`;
  protected goToPrevious = () => this.goToIndex(this.currentPage() - 1);
  protected goToNext = () => this.goToIndex(this.currentPage() + 1);

  protected goToIndex(page: number): void {
    if (page !== this.currentPage()) this.pageChanged.emit(page);
  }
}
