import { Component, ElementRef, afterRenderEffect, inject, input } from '@angular/core';
import { DetailViewComponent } from './detail-view.component';
import { MasterViewComponent } from './master-view.component';

/** A menu and a page: side by side on wide screens, one at a time on narrow ones. */
@Component({
  selector: 'kivo-split-view',
  imports: [MasterViewComponent, DetailViewComponent],
  template: `
    <kivo-master-view><ng-content select="[master]" /></kivo-master-view>
    <kivo-detail-view><ng-content select="[detail]" /></kivo-detail-view>
  `,
  styles: `
    :host {
      display: flex;
      width: 100%;
      height: 100%;
      overflow: hidden;
    }
    kivo-master-view {
      flex: 1 1 100%;
    }
    kivo-detail-view {
      display: none;
    }
    :host(.menu-hidden) kivo-master-view {
      display: none;
    }
    :host(.detail-activated) kivo-detail-view {
      display: block;
    }
    :host(.detail-activated) kivo-master-view {
      flex: 0 0 310px;
      border-inline-end: 1px solid var(--color-input-border);
    }
    @media (max-width: 749px) {
      :host(.detail-activated) kivo-master-view {
        display: none;
      }
    }
  `,
  host: { '[class.detail-activated]': 'detailsActivated()', '[class.menu-hidden]': 'hideMenu()' },
})
export class SplitViewComponent {
  readonly detailsActivated = input(false);
  readonly hideMenu = input(false);

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    let opener: HTMLElement | undefined;
    // Where the page covers its menu, the row that opened it gets the focus back.
    afterRenderEffect(() => {
      const active = document.activeElement;
      if (this.detailsActivated()) {
        opener = active instanceof HTMLElement && active.closest('kivo-master-view') ? active : undefined;
      } else if (!active || active === document.body || host.contains(active)) {
        opener?.focus();
      }
    });
  }
}
