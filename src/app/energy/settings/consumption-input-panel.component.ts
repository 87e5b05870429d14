import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { HeatingBillsComponent } from './heating-bills/heating-bills.component';
import { MeterReadingsComponent } from './meter-readings/meter-readings.component';
import { settingsRouteOf } from './settings-route';
import { ValtrySettingsService } from './valtry-settings.service';

/** The list of the home's data source. A home that has none yet is led to the wizard. */
@Component({
  selector: 'app-consumption-input-panel',
  imports: [ButtonComponent, HeatingBillsComponent, MeterReadingsComponent, SettingsPageComponent, SvgSymbolDirective],
  template: `
    @let settings = valtry.settings();
    @switch (settings?.dataSource) {
      @case ('heatingBills') {
        <app-heating-bills [consumptionDisplayUnit]="settings?.consumptionUnit" />
      }
      @case ('meterReadings') {
        <app-meter-readings [consumptionDisplayUnit]="settings?.consumptionUnit" />
      }
      @default {
        <app-settings-page
          i18n-titleText
          titleText="Consumption data"
          [loading]="valtry.isLoading()"
          [skeleton]="!settings"
          [failed]="valtry.failed()"
          (retry)="valtry.reload()"
        >
          <div class="settings-empty">
            <span class="icon-in-rings" aria-hidden="true"><svg appSvgSymbol="valtry-outline"></svg></span>
            <h2 i18n>No consumption data yet</h2>
            <p i18n>Answer two questions, then add meter readings or heating bills to make the estimates your own.</p>
            <button type="button" kivoButton i18n (click)="openVlyWizard()">Set up Valtry</button>
          </div>
        </app-settings-page>
      }
    }
  `,
})
export class ConsumptionInputPanelComponent {
  private readonly stackRouter = inject(StackRouter);
  private readonly route = inject(ActivatedRoute);
  protected readonly valtry = inject(ValtrySettingsService);

  /** The wizard ends on this page again, so it takes its place. */
  protected openVlyWizard(): void {
    const extras = { relativeTo: settingsRouteOf(this.route), replaceUrl: true };
    void this.stackRouter.replaceRouteIfActive(['vly-wizard'], extras, { context: 'vly-wizard' });
  }
}
