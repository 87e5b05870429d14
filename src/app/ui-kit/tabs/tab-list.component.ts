import { Component, computed, contentChildren, model } from '@angular/core';
import { slidingHighlight } from '../select/sliding-highlight';
import { TAB_LIST, TabList, TabListItemComponent } from './tab-list-item.component';

/** A bar of equal segments with a highlight that slides to the chosen one. */
@Component({
  selector: 'kivo-tab-list',
  template: `
    <div class="items">
      <div
        class="sliding-highlight"
        [class.is-placed]="highlight.isPlaced()"
        [style.width.%]="tabItemWidthPercentage()"
        [style.transform]="'translateX(' + activeBackgroundTransformX() + '%)'"
      ></div>
      <ng-content />
    </div>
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
    .sliding-highlight {
      border-radius: var(--kvd-tabs-tab-border-radius);
    }
  `,
  providers: [{ provide: TAB_LIST, useExisting: TabListComponent }],
  host: { role: 'tablist', '(keydown)': 'move($event)' },
})
export class TabListComponent implements TabList {
  readonly selectedIndex = model(0);
  readonly tabItems = contentChildren(TabListItemComponent);

  protected readonly highlight = slidingHighlight(
    this.selectedIndex,
    computed(() => this.tabItems().length),
  );
  readonly tabItemWidthPercentage = this.highlight.width;
  /** In per cent of the highlight's own width, which is one item. */
  readonly activeBackgroundTransformX = computed(() => 100 * this.selectedIndex());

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
