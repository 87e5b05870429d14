/*
 * Holds the daily readings view on a settings page inside a template, which Angular renders only
 * when something instantiates it; the close button merely publishes a request to collapse the
 * panel.
 */
import { Component } from '@angular/core';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { panelTitle } from '../../../ui-kit/panel/page-title.service';
import { PanelLifecycleBase } from '../../../ui-kit/panel/panel-lifecycle-base';
import { DailyEnergyReadingsViewComponent } from '../views/daily-energy-readings-view.component';

@Component({
  selector: 'app-energy-readings-panel-lifecycle',
  imports: [DailyEnergyReadingsViewComponent, SettingsPageComponent],
  template: `
    <ng-template>
      <app-settings-page
        leftButton="CLOSE"
        [titleText]="title"
        (backClick)="panelStateService.publishPanelCollapseRequest()"
      >
        <app-daily-energy-readings-view />
      </app-settings-page>
    </ng-template>
  `,
})
export class EnergyReadingsPanelLifecycleComponent extends PanelLifecycleBase {
  /**
   * Stands on the page and is also what panelTitle gets.
   */
  protected readonly title = $localize`Energy readings`;
  override panelClasses = ['wide-panel'];

  constructor() {
    super();
    panelTitle(() => this.title);
  }
}
