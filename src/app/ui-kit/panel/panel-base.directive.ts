import { Directive, OnDestroy, OnInit, inject, input } from '@angular/core';
import { Title } from '@angular/platform-browser';
import { DEFAULT_PAGE_TITLE } from './page-title.service';
import { PanelStateService } from './panel-state.service';

/** What panel pages have in common: the document's title, and a close button that asks the panel to collapse. */
@Directive()
export abstract class PanelBaseDirective implements OnInit, OnDestroy {
  protected readonly panelStateService = inject(PanelStateService);
  private readonly documentTitle = inject(Title);

  readonly animate = input<boolean>();
  panelTitle = '';

  ngOnInit(): void {
    if (this.panelTitle) this.documentTitle.setTitle(`kivo° - ${this.panelTitle}`);
  }

  ngOnDestroy(): void {
    this.documentTitle.setTitle(DEFAULT_PAGE_TITLE);
  }

  closeClicked(): void {
    this.panelStateService.publishPanelCollapseRequest();
  }
}
