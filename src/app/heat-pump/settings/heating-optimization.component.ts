import { Component, computed, inject, signal } from '@angular/core';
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
      display: flex;
      gap: 3px;
      padding: 6px 8px;
      border-radius: 99px;
      color: var(--color-text-primary);
      background: var(--color-background-tertiary-lvl-0);
    }
    .dot {
      border: 3px solid;
      border-radius: 50%;
      opacity: 0.2;
    }
    .is-filled {
      opacity: 1;
    }
  `,
})
export class HeatingOptimizationComponent {
  protected readonly heatPumpSettingsService = inject(HeatPumpSettingsService);
  private readonly settings = toSignal(this.heatPumpSettingsService.settings$);

  protected readonly options = HEATING_CURVES.map(({ type, name, description }) => ({
    value: type,
    label: name,
    secondary: description,
  }));
  /** Only the order of the savings is known. How much a curve saves depends on the house. */
  protected readonly ranks = Object.fromEntries(HEATING_CURVES.map(({ type }, index) => [type, index + 1]));
  protected readonly current = computed(() => this.settings()?.heatingCurve.settingsType ?? 'STANDARD');
  /** The chosen curve, while the dialog asks to confirm it. */
  protected readonly selected = signal<HeatingCurveType | undefined>(undefined);
  protected readonly heatingCurveTypeName = heatingCurveTypeName;

  protected savingsText(level: number): string {
    return $localize`Savings: level ${level}:level: of 5`;
  }

  protected setHeatCurveType(type: HeatingCurveType): void {
    this.selected.set(type);
  }

  protected confirmHeatCurveType(): void {
    const type = this.selected();
    this.selected.set(undefined);
    if (type) this.heatPumpSettingsService.updateHeatingCurve(type);
  }
}
