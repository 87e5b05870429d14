import { Component, ElementRef, InjectionToken, Signal, computed, inject, input, viewChild } from '@angular/core';

/** The list that an item stands in. */
export interface TabList {
  readonly tabItems: Signal<readonly TabListItemComponent[]>;
  readonly selectedIndex: Signal<number>;
  setActive(index: number): void;
}

export const TAB_LIST = new InjectionToken<TabList>('TAB_LIST');

@Component({
  selector: 'kivo-tab-list-item',
  template: ` <button #button type="button" [class.active]="active()" [disabled]="disabled()"><ng-content /></button> `,
  styles: `
    :host {
      position: relative;
      display: block;
      outline: none;
    }
    button {
      display: flex;
      gap: 8px;
      align-items: center;
      justify-content: center;
      width: 100%;
      height: 100%;
      min-height: 36px;
      padding: calc(var(--kvd-padding) / 2);
      border: 0;
      border-radius: var(--kvd-tabs-tab-border-radius);
      font-size: min(0.9375rem, 30px);
      font-weight: 500;
      text-align: center;
      color: var(--color-text-secondary);
    }
    button.active {
      color: var(--color-text-primary);
    }
    button:disabled {
      opacity: 0.39;
      cursor: default;
    }
  `,
  host: {
    role: 'tab',
    tabindex: '-1',
    '[attr.aria-selected]': 'active()',
    '[attr.aria-disabled]': 'disabled()',
    '(click)': 'choose()',
  },
})
export class TabListItemComponent {
  private readonly list = inject(TAB_LIST);
  private readonly button = viewChild.required<ElementRef<HTMLButtonElement>>('button');

  readonly disabled = input(false);
  readonly index = computed(() => this.list.tabItems().indexOf(this));
  readonly active = computed(() => this.list.selectedIndex() === this.index());

  focus(): void {
    this.button().nativeElement.focus();
  }

  protected choose(): void {
    if (!this.disabled()) this.list.setActive(this.index());
  }
}
