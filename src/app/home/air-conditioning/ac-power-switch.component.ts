/*
 * Shows on or off as a pill with a thumb and reports clicks, without keeping any state of its own.
 * A button stretched over the whole pill takes the clicks and the keyboard focus, while the host
 * turns isOn into the animated property --p, 1 for on and 0 for off.
 */
import { Component, input, output } from '@angular/core';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { SymbolName } from '../../ui-kit/icons/symbol-names';

/** A mode without temperature has no slider to switch it off with: the pill is a switch, up for on. */
@Component({
  selector: 'app-ac-power-switch',
  imports: [SvgSymbolDirective],
  template: `
    <span class="thumb" aria-hidden="true" [class.is-off]="!isOn()"><svg [appSvgSymbol]="symbol()"></svg></span>
    <button
      type="button"
      role="switch"
      i18n-aria-label
      aria-label="Air conditioning"
      [attr.aria-checked]="isOn()"
      (click)="toggled.emit()"
    ></button>
  `,
  styleUrls: ['../room-control/slider/slider.css', '../room-control/slider/switcher.css'],
  styles: `
    :host {
      transition: --p var(--kvd-duration-move) var(--kvd-ease-out);
    }
    button {
      position: absolute;
      inset: 0;
      width: 100%;
      border-radius: inherit;
      outline: none;
    }
    :host(:has(button:focus-visible)) {
      outline: 2px solid var(--color-focus);
      outline-offset: 3px;
    }
    .thumb.is-off svg {
      opacity: 0.5;
    }
  `,
  host: { '[style.--p]': 'isOn() ? 1 : 0' },
})
export class AcPowerSwitchComponent {
  readonly isOn = input.required<boolean>();
  readonly symbol = input.required<SymbolName>();
  /**
   * Carries no value. The parent has to change isOn in response, or the thumb and aria-checked
   * stay as they were.
   */
  readonly toggled = output();
}
