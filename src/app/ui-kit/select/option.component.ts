import { Component, ElementRef, inject, input } from '@angular/core';

/** An option of an `app-select`, which shows its text. */
@Component({ selector: 'app-option', template: `<ng-content />` })
export class OptionComponent<T = unknown> {
  readonly value = input.required<T>();
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  get textContent(): string {
    return this.element.textContent.trim();
  }
}
