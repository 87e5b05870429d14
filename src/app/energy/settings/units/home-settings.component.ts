/*
 * Edits the data source and the consumption unit as one form, since which units are allowed
 * depends on the source. The stored settings fill the form, and the chosen source decides which
 * units are listed and whether the pair can be saved. Submitting either saves at once or first
 * raises a question, depending on whether a stored unit would change.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { map } from 'rxjs';
import { EnergyUnit } from '../../../core/energy/consumption';
import { DataSource } from '../../../core/energy/valtry-data';
import { injectLeave } from '../../../host/navigation/leave';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { ConfirmDialogComponent } from '../../../ui-kit/dialog/confirm-dialog.component';
import { Choice, ChoiceListComponent } from '../../../ui-kit/lists/choice-list.component';
import { editForm } from '../../../ui-kit/pages/edit-form';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { ValtrySettingsService } from '../valtry-settings.service';
import { unitChoiceOf, unitChoices, unitFits } from './unit-choices';

/** Where the home's consumption data comes from, and in which unit. */
@Component({
  selector: 'app-vly-home-settings',
  imports: [ButtonComponent, ChoiceListComponent, ConfirmDialogComponent, SettingsPageComponent],
  providers: [ValtrySettingsService],
  templateUrl: './home-settings.component.html',
})
export class HomeSettingsComponent {
  protected readonly valtry = inject(ValtrySettingsService);
  protected readonly asks = signal(false);
  /**
   * Values not stored yet become null, so a home without settings for them starts with nothing
   * selected.
   */
  protected readonly form = editForm({
    control: new FormGroup({
      dataSource: new FormControl<DataSource | null>(null),
      unit: new FormControl<EnergyUnit | null>(null),
    }),
    source$: this.valtry.settings$.pipe(
      map(({ dataSource, consumptionUnit }) => ({
        dataSource: dataSource ?? null,
        unit: unitChoiceOf(consumptionUnit),
      })),
    ),
    save: ({ dataSource, unit }) => this.valtry.saveSource(dataSource!, unit!),
    saved: injectLeave(),
  });

  protected readonly sources: Choice<DataSource>[] = [
    { value: 'meterReadings', label: $localize`Meter Readings`, secondary: $localize`I can read my own gas meter` },
    { value: 'heatingBills', label: $localize`Heating Bills`, secondary: $localize`I only get a heating bill` },
  ];
  /**
   * Read from the form and not from the stored settings, so the list changes as soon as another
   * source is picked.
   */
  protected readonly units = computed(() => unitChoices(this.form.value().dataSource === 'heatingBills'));
  /**
   * The form alone does not know that source and unit belong together. With 'unit' chosen for
   * heating bills, a switch to meter readings takes that choice off the list, and this check keeps
   * the pair from being saved.
   */
  protected readonly canSave = computed(
    () => this.form.canSave() && unitFits(this.form.value().dataSource, this.form.value().unit),
  );

  canDeactivate(): boolean {
    return this.form.canDeactivate();
  }

  /** Another unit changes the meaning of all that was entered, so it is asked about first. */
  protected submit(): void {
    // Both sides use the form's naming, so a stored 'other' equals a chosen 'unit' and raises no
    // question.
    const stored = unitChoiceOf(this.valtry.settings()?.consumptionUnit);
    // Stored m3 and chosen kWh asks and saves nothing yet. A first unit, or a change of the source
    // alone, is saved directly.
    if (stored && stored !== this.form.value().unit) this.asks.set(true);
    else this.form.save();
  }
}
