/*
 * Shows whatever content the parent projects and reads its text back from the DOM after rendering.
 * That text feeds the meter's ARIA attributes through two signals, so the parent passes the value
 * once, as content.
 */
import { Component, ElementRef, afterEveryRender, input, signal, viewChild } from '@angular/core';

/** A measured value with its name. Screen readers read it as a meter. */
@Component({
  selector: 'app-sensor-display',
  template: `
    <small [id]="labelId">{{ label() }}</small>
    <b #value><ng-content /></b>
  `,
  styles: `
    :host {
      display: block;
      text-align: center;
    }
    small {
      display: block;
      font-size: min(0.8125rem, 26px);
      line-height: 1.4;
    }
    b {
      font-size: min(1.25rem, 40px);
      font-weight: 500;
      line-height: 1.3;
    }
  `,
  host: {
    role: 'meter',
    'aria-valuemin': '0',
    'aria-valuemax': '100',
    '[attr.aria-labelledby]': 'labelId',
    '[attr.aria-valuenow]': 'number()',
    '[attr.aria-valuetext]': 'text()',
  },
})
export class SensorDisplayComponent {
  readonly label = input('');
  /**
   * The random part keeps the label ids of several displays on one page apart.
   */
  protected readonly labelId = `temperature-label-${Math.random().toString(36).slice(2)}`;
  private readonly value = viewChild.required<ElementRef<HTMLElement>>('value');
  protected readonly text = signal('');
  protected readonly number = signal(0);

  constructor() {
    // Writing signals here does not loop: setting an equal value notifies nobody.
    afterEveryRender({
      read: () => {
        const text = this.value().nativeElement.textContent.trim();
        this.text.set(text);
        // parseFloat takes the leading number, so "22.4°" gives 22.4. Text without one gives NaN,
        // which becomes 0.
        this.number.set(parseFloat(text) || 0);
      },
    });
  }
}
