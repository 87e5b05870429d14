/*
 * Frames the feature descriptions in a panel with a close button and renders the chosen page in
 * its own router outlet. The markup sits in an `ng-template`, so it appears only once that
 * template is instantiated.
 */
import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { PanelBodyComponent } from '../../ui-kit/panel/panel-body.component';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { PanelComponent } from '../../ui-kit/panel/panel.component';

/** The panel in which the demo tells about a feature. */
@Component({
  selector: 'app-demo-panel-lifecycle',
  imports: [PanelBodyComponent, PanelComponent, PanelHeaderComponent, RouterOutlet],
  template: `
    <ng-template>
      <kivo-panel>
        <app-panel-header leftButton="CLOSE" (leftBtnClick)="close()" />
        <kivo-panel-body><router-outlet /></kivo-panel-body>
      </kivo-panel>
    </ng-template>
  `,
})
export class DemoPanelLifecycleComponent extends PanelLifecycleBase {
  override readonly animateOnOpen = 'always';

  /**
   * Only asks for the collapse; what follows is up to the base class.
   */
  protected close(): void {
    this.onPanelCollapseRequest();
  }
}
