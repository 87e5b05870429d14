import { Component, ElementRef, Signal, inject, input, signal, viewChild } from '@angular/core';

export type WheelAlignment = 'left' | 'center' | 'right';

/** What an entry needs of the wheel that holds it. */
export abstract class PickerWheel {
  abstract readonly alignment: Signal<WheelAlignment>;
  abstract clickHandler(entry: unknown): void;
}

/** An entry of a wheel. The Tab key skips it: the wheel as a whole takes the keyboard. */
@Component({
  selector: 'app-picker-option',
  template: `<button
    #button
    type="button"
    tabindex="-1"
    [class.is-selected]="isSelected()"
    (click)="wheel.clickHandler(this)"
  >
    <ng-content />
  </button>`,
  styles: `
    :host {
      display: contents;
    }

    button {
      display: block;
      width: 100%;
      height: 38px;
      padding: 8px 12px;
      font-size: min(1.0625rem, 34px);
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
  protected readonly wheel = inject(PickerWheel);
  /** Set by the wheel: a turning wheel marks what passes under its band. */
  readonly isSelected = signal(false);
  private readonly button = viewChild.required<ElementRef<HTMLButtonElement>>('button');

  get height(): number {
    return this.button().nativeElement.offsetHeight;
  }

  get text(): string {
    return this.button().nativeElement.textContent.trim();
  }
}
