/*
 * Keeps one open flag for an explanation sheet: the button sets it and the sheet's closed event
 * clears it, so the sheet component exists only while it is open.
 */
import { Component, input, signal } from '@angular/core';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';
import { BottomOverlayComponent } from './bottom-overlay.component';

/** A small "i" that opens its explanation in a sheet. */
@Component({
  selector: 'app-info-icon-button',
  imports: [SvgSymbolDirective, BottomOverlayComponent],
  template: `
    <button type="button" [attr.aria-label]="titleText() || null" aria-haspopup="dialog" (click)="isOpen.set(true)">
      <svg appSvgSymbol="info-icon" appSvgSize="18px" aria-hidden="true"></svg>
    </button>
    @if (isOpen()) {
      <app-bottom-overlay [titleText]="titleText()" (closed)="isOpen.set(false)"><ng-content /></app-bottom-overlay>
    }
  `,
  styles: `
    button {
      display: inline-flex;
      align-items: center;
      justify-content: center;
      min-width: 26px;
      min-height: 24px;
      padding: 0 4px;
      vertical-align: middle;
      color: var(--color-text-secondary);
    }
  `,
})
export class InfoIconButtonComponent {
  /**
   * Names both the button and the sheet. An empty text becomes null for the button, which then has
   * no aria-label at all.
   */
  readonly titleText = input('');
  protected readonly isOpen = signal(false);
}
