import { Component, LOCALE_ID, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HeatingCurveType } from '../../core/heat-pump/heat-pump';
import { ConfirmDialogComponent } from '../../ui-kit/dialog/confirm-dialog.component';
import { ChoiceListComponent } from '../../ui-kit/lists/choice-list.component';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { HeatPumpSettingsService } from './heat-pump-settings.service';
import { HEATING_CURVES, heatingCurveTypeName } from './heating-curves';

/** The choice of the heating curve. A choice is marked only once the backend has taken it. */
@Component({
  selector: 'app-heating-optimization',
  imports: [ChoiceListComponent, ConfirmDialogComponent, SettingsPageComponent],
  templateUrl: './heating-optimization.component.html',
  styles: `
    .badge {
      padding: 2px 8px;
      border-radius: 99px;
      font: var(--kvd-text-caption);
      font-weight: 600;
      white-space: nowrap;
      color: var(--color-text-primary);
      background: var(--color-background-tertiary-lvl-0);
    }
  `,
})
export class HeatingOptimizationComponent {
  protected readonly heatPumpSettingsService = inject(HeatPumpSettingsService);
  private readonly settings = toSignal(this.heatPumpSettingsService.settings$);
  private readonly percent = new Intl.NumberFormat(inject(LOCALE_ID), { style: 'percent', signDisplay: 'exceptZero' });

  protected readonly options = HEATING_CURVES.map(({ type, name, description }) => ({
    value: type,
    label: name,
    secondary: description,
  }));
  protected readonly badges = Object.fromEntries(
    HEATING_CURVES.map(({ type, consumption }) => [type, this.percent.format(consumption).replace('-', '−')]),
  );
  protected readonly current = computed(() => this.settings()?.heatingCurve.settingsType ?? 'STANDARD');
  /** Waits for its confirmation. */
  protected readonly selected = signal<HeatingCurveType | undefined>(undefined);
  protected readonly heatingCurveTypeName = heatingCurveTypeName;

  protected setHeatCurveType(type: HeatingCurveType): void {
    this.selected.set(type);
  }

  protected confirmHeatCurveType(): void {
    const type = this.selected();
    this.selected.set(undefined);
    if (type) this.heatPumpSettingsService.updateHeatingCurve(type);
  }
}
