import { Component } from '@angular/core';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { panelTitle } from '../../ui-kit/panel/page-title.service';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { SevenDayForecastComponent } from './forecast/seven-day-forecast.component';
import { HourlyPriceGraphComponent } from './hourly/hourly-price-graph.component';

@Component({
  selector: 'app-hourly-electricity-prices-panel-lifecycle',
  imports: [HourlyPriceGraphComponent, SettingsPageComponent, SevenDayForecastComponent],
  template: `
    <ng-template>
      <app-settings-page
        leftButton="CLOSE"
        [titleText]="title"
        (backClick)="panelStateService.publishPanelCollapseRequest()"
      >
        <app-hourly-price-graph />
        <app-seven-day-forecast />
      </app-settings-page>
    </ng-template>
  `,
})
export class HourlyElectricityPricesPanelLifecycleComponent extends PanelLifecycleBase {
  protected readonly title = $localize`Electricity price`;
  override panelClasses = ['wide-panel'];

  constructor() {
    super();
    panelTitle(() => this.title);
  }
}
