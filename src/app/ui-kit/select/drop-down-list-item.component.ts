import { FocusableOption } from '@angular/cdk/a11y';
import { Component, ElementRef, InjectionToken, computed, inject, input, output } from '@angular/core';
import { DROP_DOWN_LIST_TRIGGER } from './drop-down-list-trigger.directive';

/** What an item needs of the list that holds it. */
export interface DropDownList {
  readonly activeItem: () => DropDownListItemComponent | null;
  setActiveItem(item: DropDownListItemComponent): void;
}
export const DROP_DOWN_LIST = new InjectionToken<DropDownList>('drop-down-list');

@Component({
  selector: 'app-drop-down-list-item',
  template: `
    <span class="label"><ng-content /></span>
    <ng-content select="[control]" />
  `,
  styleUrl: './drop-down-list-item.component.css',
  host: {
    role: 'option',
    tabindex: '0',
    '[class]': 'type()',
    '[class.active]': 'active()',
    '(click)': 'select()',
    '(keydown.enter)': 'select($event)',
    '(keydown.space)': 'select($event)',
    '(keydown.escape)': 'close($event)',
    '(mouseover)': 'highlight()',
    '(touchstart)': 'highlight()',
  },
})
export class DropDownListItemComponent implements FocusableOption {
  readonly type = input<'default' | 'primary' | 'destructive'>('default');
  readonly selected = output<void>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly list = inject(DROP_DOWN_LIST);
  private readonly trigger = inject(DROP_DOWN_LIST_TRIGGER, { optional: true });
  readonly active = computed(() => this.list.activeItem() === this);

  focus(): void {
    this.element.focus();
  }

  getLabel(): string {
    return this.element.textContent.trim();
  }

  protected select(event?: Event): void {
    this.selected.emit();
    this.close(event);
  }

  protected close(event?: Event): void {
    event?.stopPropagation();
    event?.preventDefault();
    this.trigger?.closeOverlay();
  }

  protected highlight(): void {
    if (!this.active()) this.list.setActiveItem(this);
  }
}
