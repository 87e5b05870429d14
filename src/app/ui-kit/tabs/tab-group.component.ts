import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, contentChildren, model } from '@angular/core';
import { TabListItemComponent } from './tab-list-item.component';
import { TabListComponent } from './tab-list.component';
import { TabComponent } from './tab.component';

/** Tabs with a pill-shaped bar. Only the chosen tab's content exists in the page. */
@Component({
  selector: 'kivo-tab-group',
  imports: [NgTemplateOutlet, TabListComponent, TabListItemComponent],
  template: `
    <kivo-tab-list [(selectedIndex)]="selectedIndex">
      @for (tab of tabs(); track tab) {
        <kivo-tab-list-item [disabled]="tab.disabled()">
          @if (tab.tabLabelTemplate(); as label) {
            <ng-container [ngTemplateOutlet]="label.template" />
          } @else {
            {{ tab.tabLabel() }}
          }
        </kivo-tab-list-item>
      }
    </kivo-tab-list>
    <div class="body" role="tabpanel">
      <ng-container [ngTemplateOutlet]="activeTab()?.tabBodyTemplate() ?? null" />
    </div>
  `,
  styles: `
    :host {
      --kvd-tabs-tab-border-radius: 100px;

      display: block;
    }
    .body {
      overflow: hidden;
    }
    .body:not(:empty) {
      padding-top: 16px;
    }
  `,
})
export class TabGroupComponent {
  readonly selectedIndex = model(0);
  readonly tabs = contentChildren(TabComponent);
  readonly activeTab = computed<TabComponent | undefined>(() => this.tabs()[this.selectedIndex()]);
}
