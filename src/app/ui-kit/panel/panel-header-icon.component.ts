/*
 * Draws one symbol for the given button type, turning the arrow of BACK and labelling SETTINGS in
 * its own template. The host has no box, so the svg is laid out as if it stood directly in the
 * button.
 */
import { Component, computed, input } from '@angular/core';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';
import { HEADER_BUTTON_SYMBOLS, PanelHeaderButtonType } from './panel-header-button-type';

/** The picture of a header button, which also gives the button its name. */
@Component({
  selector: 'app-panel-header-icon',
  imports: [SvgSymbolDirective],
  template: `
    @switch (type()) {
      @case ('BACK') {
        <svg appSvgSymbol="arrow-right" class="rotate180"></svg>
      }
      @case ('SETTINGS') {
        <svg appSvgSymbol="nav-bar-settings" i18n-aria-label aria-label="Settings"></svg>
      }
      @default {
        <svg [appSvgSymbol]="symbol()"></svg>
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    .rotate180 {
      transform: rotate(180deg);
    }
  `,
})
export class PanelHeaderIconComponent {
  readonly type = input.required<PanelHeaderButtonType>();
  /**
   * Read only in the default case, as with COPY_SCHEDULE, which gives "copy-schedule-button-flat".
   */
  protected readonly symbol = computed(() => HEADER_BUTTON_SYMBOLS[this.type()]);
}
