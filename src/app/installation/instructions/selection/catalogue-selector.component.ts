/*
 * Frames the catalogue search in a panel and joins it to the installation flow. The settings
 * choose the query, the flow field for the typed text, the target of the back button and the
 * wording, with defaults for texts left out. A picked system is passed on through picked; judging
 * it is left to the parent.
 */
import { Component, OnInit, inject, input, output } from '@angular/core';
import { PanelHeaderComponent } from '../../../ui-kit/panel/panel-header.component';
import { PanelComponent } from '../../../ui-kit/panel/panel.component';
import { CatalogueSystem } from '../data/catalogue-system';
import { CatalogueQuery } from '../data/system-search.service';
import { InstallationFlowState } from '../flow/installation-flow-state';
import { InstallationFlowService } from '../flow/installation-flow.service';
import { PAGE_SIZE, SystemSearchComponent } from './system-search.component';

export interface SelectorSettings {
  /** Where the flow remembers what was typed. */
  textField: 'searchText' | 'boilerSearchText' | 'bridgingSystemSearchText';
  /**
   * Called once per screen, with offset 0 and PAGE_SIZE. Later texts go through refetch on the
   * query it returned, not through another call.
   */
  search: (text: string, offset: number, limit: number) => CatalogueQuery;
  back: InstallationFlowState;
  title?: string;
  placeholder?: string;
  cannotFindText?: string;
}

/** The screen of every search in the catalogue. */
@Component({
  selector: 'app-catalogue-selector',
  imports: [PanelComponent, PanelHeaderComponent, SystemSearchComponent],
  template: `
    <kivo-panel>
      <app-panel-header
        leftButton="BACK"
        rightButton="CLOSE"
        [titleText]="settings().title ?? defaults.title"
        [isLoading]="search.isSearching()"
        (leftBtnClick)="flow.navigateToState(settings().back)"
        (rightBtnClick)="flow.closeFlowWithSearch()"
      />
      <app-system-search
        #search
        [query]="query"
        [searchTextInput]="firstText"
        [searchInputPlaceholder]="settings().placeholder ?? defaults.placeholder"
        [cannotFindMyDeviceText]="settings().cannotFindText ?? defaults.cannotFindText"
        (searchTextChanged)="flow[settings().textField] = $event"
        (systemSelected)="picked.emit($event)"
        (cannotFindSystem)="flow.canNotFindSystem()"
      />
    </kivo-panel>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class CatalogueSelectorComponent implements OnInit {
  protected readonly flow = inject(InstallationFlowService);

  readonly settings = input.required<SelectorSettings>();
  readonly picked = output<CatalogueSystem>();

  protected readonly defaults = {
    title: $localize`Model Selection`,
    placeholder: $localize`e.g. Honeywell T6360`,
    cannotFindText: $localize`I cannot find my device`,
  };
  /**
   * A plain field, read from the flow once. Typing writes to flow[textField] but does not come
   * back from there into the search input.
   */
  protected firstText = '';
  /**
   * Set in ngOnInit, before the template first hands it to the search as a required input.
   */
  protected query!: CatalogueQuery;

  /**
   * The constructor would be too early, as a required input cannot be read there. Settings that
   * change later reach the header and the texts, but the query stays the first one.
   */
  ngOnInit(): void {
    const { textField, search } = this.settings();
    this.firstText = this.flow[textField] ?? '';
    this.query = search(this.firstText, 0, PAGE_SIZE);
  }
}
