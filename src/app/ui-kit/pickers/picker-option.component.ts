import { Component, ElementRef, inject, input, signal } from '@angular/core';

/**
 * An entry of a wheel. The Tab key skips it, and the wheel itself hears the clicks: a picker holds hundreds of entries,
 * so each of them is kept light.
 */
@Component({
  selector: 'app-picker-option',
  template: `<button type="button" tabindex="-1" [class.is-selected]="isSelected()"><ng-content /></button>`,
  styles: `
    :host {
      display: contents;
    }

    button {
      display: block;
      width: 100%;
      height: 38px;
      padding: 8px 12px;
      /* On a narrow page large text grows only as far as two wheels fit side by side. */
      font-size: min(1.0625rem, 34px, 7.5cqi);
      line-height: 22px;
      text-align: inherit;
      white-space: nowrap;
      color: var(--color-text-secondary);
    }

    /* A stroke in place of a bolder font: the mark moves while the wheel turns and must not cause a new layout. */
    .is-selected {
      color: var(--color-accent);
      -webkit-text-stroke: 0.03em currentColor;
    }
  `,
})
export class PickerOptionComponent<T = unknown> {
  readonly value = input.required<T>();
  /** Set by the wheel: a turning wheel marks what passes under its band. */
  readonly isSelected = signal(false);
  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  get height(): number {
    return this.element.querySelector('button')?.offsetHeight ?? 0;
  }

  get text(): string {
    return this.element.textContent.trim();
  }
}
