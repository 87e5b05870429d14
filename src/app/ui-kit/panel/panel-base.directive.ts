import { Directive, inject, input } from '@angular/core';
import { panelTitle } from './page-title.service';
import { PanelStateService } from './panel-state.service';

/** What panel pages have in common: the document's title, and a close button that asks the panel to collapse. */
@Directive()
export abstract class PanelBaseDirective {
  protected readonly panelStateService = inject(PanelStateService);

  readonly animate = input<boolean>();
  panelTitle = '';

  constructor() {
    panelTitle(() => this.panelTitle);
  }

  closeClicked(): void {
    this.panelStateService.publishPanelCollapseRequest();
  }
}
