import { FocusKeyManager } from '@angular/cdk/a11y';
import { Component, Injector, afterNextRender, contentChildren, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DROP_DOWN_LIST, DropDownList, DropDownListItemComponent } from './drop-down-list-item.component';
import { DROP_DOWN_LIST_TRIGGER } from './drop-down-list-trigger.directive';

/** A list of actions or choices. The focus follows the highlight, so Enter takes what is highlighted. */
@Component({
  selector: 'app-drop-down-list',
  template: `<ng-content />`,
  styles: `
    :host {
      display: block;
      max-height: 60vh;
      overflow-y: auto;
      border-radius: var(--kvd-radius-m);
      color: var(--color-text-primary);
      background: var(--color-background-secondary-lvl-1);
      box-shadow: var(--kvd-shadow-float);
    }
  `,
  host: { role: 'listbox', '[attr.aria-label]': 'trigger?.name', '(keydown)': 'keyManager.onKeydown($event)' },
  providers: [{ provide: DROP_DOWN_LIST, useExisting: DropDownListComponent }],
})
export class DropDownListComponent implements DropDownList {
  protected readonly trigger = inject(DROP_DOWN_LIST_TRIGGER, { optional: true });
  private readonly items = contentChildren(DropDownListItemComponent);
  protected readonly keyManager = new FocusKeyManager(this.items, inject(Injector)).withWrap().withHomeAndEnd();
  private readonly highlighted = signal<DropDownListItemComponent | null>(null);
  readonly activeItem = this.highlighted.asReadonly();

  constructor() {
    afterNextRender(() => {
      this.items()[0]?.focus();
      // The arrow keys go on from there.
      this.keyManager.updateActiveItem(0);
    });
    this.keyManager.change.pipe(takeUntilDestroyed()).subscribe(() => this.highlighted.set(this.keyManager.activeItem));
  }

  setActiveItem(item: DropDownListItemComponent): void {
    this.keyManager.setActiveItem(item);
  }
}
