import { Component, ElementRef, InjectionToken, Signal, computed, inject, input } from '@angular/core';

/** The list that an item stands in. */
export interface TabList {
  readonly tabItems: Signal<readonly TabListItemComponent[]>;
  readonly selectedIndex: Signal<number>;
  setActive(index: number): void;
}

export const TAB_LIST = new InjectionToken<TabList>('TAB_LIST');

@Component({
  selector: 'kivo-tab-list-item',
  template: `<span class="label" [class.active]="active()" [class.disabled]="disabled()"><ng-content /></span>`,
  styles: `
    :host {
      position: relative;
      display: block;
      cursor: pointer;
      border-radius: var(--kvd-tabs-tab-border-radius);
    }
    .label {
      display: flex;
      gap: 8px;
      align-items: center;
      justify-content: center;
      width: 100%;
      height: 100%;
      min-height: 36px;
      padding: calc(var(--kvd-padding) / 2);
      font-size: min(0.9375rem, 30px);
      font-weight: 500;
      text-align: center;
      color: var(--color-text-secondary);
    }
    .active {
      color: var(--color-text-primary);
    }
    .disabled {
      opacity: 0.39;
      cursor: default;
    }
  `,
  host: {
    role: 'tab',
    // One stop for the Tab key; the arrow keys go on from there.
    '[tabindex]': 'active() ? 0 : -1',
    '[attr.aria-selected]': 'active()',
    '[attr.aria-disabled]': 'disabled()',
    '(click)': 'choose()',
  },
})
export class TabListItemComponent {
  private readonly list = inject(TAB_LIST);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly disabled = input(false);
  readonly index = computed(() => this.list.tabItems().indexOf(this));
  readonly active = computed(() => this.list.selectedIndex() === this.index());

  focus(): void {
    this.element.focus();
  }

  protected choose(): void {
    if (!this.disabled()) this.list.setActive(this.index());
  }
}
