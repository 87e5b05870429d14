import { Component, input, model } from '@angular/core';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';

/** A field that reports its text with every key. Enter puts the phone's keyboard away, which covers the results. */
@Component({
  selector: 'app-search-bar',
  imports: [SvgSymbolDirective],
  template: `
    <svg appSvgSymbol="search" aria-hidden="true"></svg>
    <input
      #field
      type="search"
      autocomplete="off"
      autocapitalize="off"
      spellcheck="false"
      enterkeyhint="search"
      i18n-aria-label
      aria-label="Search"
      [placeholder]="inputPlaceholder()"
      [value]="inputText()"
      [disabled]="disableInput()"
      (input)="inputText.set(field.value)"
      (keydown.enter)="hideKeyboard(field)"
    />
    @if (inputText() && !disableInput()) {
      <button type="button" i18n-aria-label aria-label="Clear search" (click)="inputText.set(''); field.focus()">
        <svg appSvgSymbol="close" aria-hidden="true"></svg>
      </button>
    }
  `,
  styleUrl: './search-bar.component.css',
  host: { role: 'search' },
})
export class SearchBarComponent {
  readonly inputPlaceholder = input('');
  readonly inputText = model('');
  readonly disableInput = input(false);

  protected hideKeyboard(field: HTMLInputElement): void {
    if (matchMedia('(pointer: coarse)').matches) field.blur();
  }
}
