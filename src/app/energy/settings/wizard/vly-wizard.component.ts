/*
 * Runs the first setup of Valtry in two steps within one page. The chosen data source brings up
 * the second step and decides which units it lists. Saving writes both through the settings
 * service and then replaces the wizard with the consumption list, while a failed write keeps the
 * user here with the choices intact.
 */
import { Component, DestroyRef, ElementRef, computed, effect, inject, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { EnergyUnit } from '../../../core/energy/consumption';
import { DataSource } from '../../../core/energy/valtry-data';
import { injectLeave } from '../../../host/navigation/leave';
import { StackRouter } from '../../../host/navigation/stack-router.service';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { ConfirmDialogComponent } from '../../../ui-kit/dialog/confirm-dialog.component';
import { ChoiceListComponent } from '../../../ui-kit/lists/choice-list.component';
import { ThemedImageDirective } from '../../../ui-kit/media/themed-image.directive';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { settingsRouteOf } from '../settings-route';
import { unitChoices, unitFits } from '../units/unit-choices';
import { ValtrySettingsService } from '../valtry-settings.service';
import { StepBarComponent } from './step-bar.component';

/** Asks for the data source and its unit, stores both, and ends on the list to which the first entry is added. */
@Component({
  selector: 'app-vly-wizard',
  imports: [
    ButtonComponent,
    ChoiceListComponent,
    ConfirmDialogComponent,
    SettingsPageComponent,
    StepBarComponent,
    ThemedImageDirective,
  ],
  templateUrl: './vly-wizard.component.html',
  styleUrl: './vly-wizard.component.css',
})
export class VlyWizardComponent {
  /**
   * Not provided here, so it comes from the settings page beneath, and both work on the same
   * settings.
   */
  private readonly valtry = inject(ValtrySettingsService);
  private readonly stackRouter = inject(StackRouter);
  private readonly route = inject(ActivatedRoute);
  /**
   * Asked after the write whether the wizard still exists.
   */
  private readonly page = inject(DestroyRef);
  private readonly heading = viewChild<ElementRef<HTMLElement>>('heading');

  protected readonly title = $localize`Set up Valtry`;
  protected readonly close = injectLeave();
  /** The second step shows once it is chosen. */
  protected readonly dataSource = signal<DataSource | null>(null);
  protected readonly consumptionUnit = signal<EnergyUnit | null>(null);
  protected readonly displayConfirmationDialog = signal(false);
  protected readonly isSaving = signal(false);
  protected readonly units = computed(() => unitChoices(this.dataSource() === 'heatingBills'));
  /**
   * Heating bills go with 'unit', meter readings do not. It also turns false during a save, which
   * blocks a second one.
   */
  protected readonly canSave = computed(() => !this.isSaving() && unitFits(this.dataSource(), this.consumptionUnit()));

  /**
   * The effect runs again whenever the heading element is a different one, so focus moves to the
   * new step's heading and keyboard users do not lose their place.
   */
  constructor() {
    // The tile that had the focus is gone with its step.
    effect(() => this.heading()?.nativeElement.focus());
  }

  protected save(): void {
    // Checked again here, so a second call during a running save sends nothing.
    if (!this.canSave()) return;
    this.isSaving.set(true);
    // The subscription is not tied to the component, so a write goes on and its result is noted
    // even if the wizard is closed meanwhile.
    this.valtry.saveSource(this.dataSource()!, this.consumptionUnit()!).subscribe((isSaved) => {
      // After a failure the button works again for another try. If the user has already left,
      // navigating now would pull them back.
      if (!isSaved || this.page.destroyed) return this.isSaving.set(false);
      // The list lies beside the wizard under the settings route, so the path starts from there.
      // Replacing the URL keeps the finished wizard out of the browser history.
      const extras = { relativeTo: settingsRouteOf(this.route), replaceUrl: true };
      // Saving stays on until the navigation has settled, so nothing can be sent again in between.
      void this.stackRouter.replaceRouteIfActive(['consumption-input'], extras).finally(() => this.isSaving.set(false));
    });
  }
}
