/*
 * Lets the user pick the unit for showing consumption and stores it after a confirmation. The
 * stored settings feed both the list of choices and the form's start value. Save in the footer
 * only raises a flag that opens the dialog, and confirming it starts the write through the
 * settings service. Leaving the page is left to the form to allow or refuse.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { map } from 'rxjs';
import { EnergyUnit } from '../../../core/energy/consumption';
import { injectLeave } from '../../../host/navigation/leave';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { ConfirmDialogComponent } from '../../../ui-kit/dialog/confirm-dialog.component';
import { ChoiceListComponent } from '../../../ui-kit/lists/choice-list.component';
import { editForm } from '../../../ui-kit/pages/edit-form';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { ValtrySettingsService } from '../valtry-settings.service';
import { isGenericUnit, unitChoiceOf, unitChoices } from './unit-choices';

/** The unit in which Valtry shows the consumption. */
@Component({
  selector: 'app-display-unit',
  imports: [ButtonComponent, ChoiceListComponent, ConfirmDialogComponent, SettingsPageComponent],
  providers: [ValtrySettingsService],
  template: `
    <app-settings-page
      i18n-titleText
      titleText="Display Unit"
      [loading]="valtry.isLoading() || form.busy()"
      [skeleton]="!valtry.settings()"
      [failed]="valtry.failed()"
      (retry)="valtry.reload()"
    >
      <section class="settings-section">
        <app-choice-list
          i18n-label
          label="Display Unit"
          [options]="choices()"
          [selected]="form.value()"
          [disabled]="valtry.isLoading() || form.busy()"
          (choose)="form.control.setValue($event)"
        />
        <p class="settings-hint" i18n>Valtry shows your consumption in this unit. What you enter keeps its own.</p>
      </section>
      <button footer type="button" kivoButton [disabled]="!form.canSave()" i18n (click)="asks.set(true)">Save</button>
    </app-settings-page>
    @if (asks()) {
      <app-confirm-dialog
        i18n-titleText
        titleText="Change the display unit?"
        i18n-text
        text="The consumption of all months will be shown in the new unit."
        i18n-confirmText
        confirmText="Change unit"
        (confirmed)="asks.set(false); form.save()"
        (cancelled)="asks.set(false)"
      />
    }
  `,
})
export class DisplayUnitComponent {
  /**
   * Provided by this component, so the page has its own loader and status, which end with it.
   */
  protected readonly valtry = inject(ValtrySettingsService);
  /**
   * Confirming clears this before the form saves, so the dialog is gone while the write runs.
   * Cancelling clears it too and leaves the chosen unit in the form.
   */
  protected readonly asks = signal(false);
  /** Only a home that counts in generic units can be shown in them. */
  protected readonly choices = computed(() => {
    // Until settings are known both units are undefined, which count as not generic, so only m3
    // and kWh are offered.
    const settings = this.valtry.settings();
    // One generic unit of the two is enough: consumption in kWh with a preferred 'other' still
    // offers all three choices, so the stored choice stays in the list.
    return unitChoices([settings?.consumptionUnit, settings?.preferredEnergyUnit].some(isGenericUnit));
  });
  /**
   * The source turns a stored 'other' into 'unit', because the list has no entry for 'other' and
   * could not mark it as selected.
   */
  protected readonly form = editForm({
    control: new FormControl<EnergyUnit | null>(null),
    source$: this.valtry.settings$.pipe(map(({ preferredEnergyUnit }) => unitChoiceOf(preferredEnergyUnit))),
    // The exclamation mark checks nothing at run time, so null must be kept out before this is
    // called. A failed write arrives here as false, not as an error.
    save: (unit) => this.valtry.saveDisplayUnit(unit!),
    saved: injectLeave(),
  });

  canDeactivate(): boolean {
    return this.form.canDeactivate();
  }
}
