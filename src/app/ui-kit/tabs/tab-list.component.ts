import { Component, computed, contentChildren, model } from '@angular/core';
import { TAB_LIST, TabList, TabListItemComponent } from './tab-list-item.component';

/** A bar of equal segments with a highlight that slides to the chosen one. */
@Component({
  selector: 'kivo-tab-list',
  template: `
    <div
      class="highlight"
      [style.width.%]="tabItemWidthPercentage()"
      [style.transform]="'translateX(' + activeBackgroundTransformX() + '%)'"
    ></div>
    <div class="items"><ng-content /></div>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      padding: 2px;
      border-radius: var(--kvd-tabs-tab-border-radius);
      background: var(--color-background-segment);
    }
    .items {
      position: relative;
      display: grid;
      grid-auto-columns: minmax(0, 1fr);
      grid-auto-flow: column;
    }
    .highlight {
      position: absolute;
      inset: 2px auto 2px 2px;
      max-width: calc(100% - 4px);
      border-radius: var(--kvd-tabs-tab-border-radius);
      background: var(--color-background-segment-active);
      transition: transform 0.2s ease-in-out;
    }
    @media (prefers-reduced-motion: reduce) {
      .highlight {
        transition: none;
      }
    }
  `,
  providers: [{ provide: TAB_LIST, useExisting: TabListComponent }],
  host: { role: 'tablist', '(keydown)': 'move($event)' },
})
export class TabListComponent implements TabList {
  readonly selectedIndex = model(0);
  readonly tabItems = contentChildren(TabListItemComponent);

  readonly tabItemWidthPercentage = computed(() => 100 / Math.max(1, this.tabItems().length));
  /** In per cent of the highlight's own width, which is one item. */
  readonly activeBackgroundTransformX = computed(
    () => this.tabItemWidthPercentage() * this.selectedIndex() * this.tabItems().length,
  );

  setActive(index: number): void {
    this.selectedIndex.set(index);
  }

  /** Arrow keys go round the tabs that can be chosen. */
  protected move(event: KeyboardEvent): void {
    const step = { ArrowRight: 1, ArrowLeft: -1 }[event.key];
    const items = this.tabItems();
    const enabled = items.filter((item) => !item.disabled());
    if (!step || !enabled.length) return;
    event.preventDefault();
    const current = enabled.findIndex((item) => item.active());
    const next = enabled[(current + step + enabled.length) % enabled.length];
    this.setActive(items.indexOf(next));
    next.focus();
  }
}
