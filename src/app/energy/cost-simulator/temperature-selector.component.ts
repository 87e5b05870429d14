import { Component, input, model } from '@angular/core';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { TemperatureDisplayComponent } from '../../ui-kit/temperature/temperature-display.component';

/** A temperature between two buttons. On a scale that reaches below zero, values above it carry their sign. */
@Component({
  selector: 'app-temperature-selector',
  imports: [SvgSymbolDirective, TemperatureDisplayComponent],
  // A button of the kit acts once between two redraws. Here every click counts.
  template: `
    <button
      type="button"
      class="c-btn c-btn--secondary"
      i18n-aria-label
      aria-label="Cooler"
      [disabled]="temperature() === min()"
      (click)="move(-1)"
    >
      <svg class="down" appSvgSymbol="arrow-right" aria-hidden="true"></svg>
    </button>
    <output>
      <svg appSvgSymbol="temperature" aria-hidden="true"></svg>
      @if (min() < 0 && temperature() > 0) {
        <span>+</span>
      }
      <app-temperature-display [temperature]="{ value: temperature(), precision: step() }" />
    </output>
    <button
      type="button"
      class="c-btn c-btn--secondary"
      i18n-aria-label
      aria-label="Warmer"
      [disabled]="temperature() === max()"
      (click)="move(1)"
    >
      <svg class="up" appSvgSymbol="arrow-right" aria-hidden="true"></svg>
    </button>
  `,
  styles: `
    :host {
      display: flex;
      gap: 4px;
      align-items: center;
      justify-content: space-between;
    }
    button {
      flex: none;
      width: 44px;
      min-height: 44px;
      padding: 0;
      touch-action: manipulation;
    }
    .down {
      transform: rotate(90deg);
    }
    .up {
      transform: rotate(-90deg);
    }
    output {
      display: flex;
      align-items: center;
      justify-content: center;
      /* The buttons stay under the finger while the value changes its length. */
      min-width: calc(3em + 24px);
      font: var(--kvd-text-headline);
    }
    output svg {
      color: var(--color-text-secondary);
    }
  `,
})
export class TemperatureSelectorComponent {
  readonly temperature = model.required<number>();
  readonly step = input(1);
  readonly min = input(5);
  readonly max = input(30);

  protected move(direction: 1 | -1): void {
    const candidate = Math.round((this.temperature() + direction * this.step()) * 10) / 10 || 0;
    if (direction > 0 ? candidate <= this.max() : candidate >= this.min()) this.temperature.set(candidate);
  }
}
