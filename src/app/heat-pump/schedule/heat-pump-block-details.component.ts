import { Component, DestroyRef, computed, inject, signal, viewChild } from '@angular/core';
import { clamp } from '../../base/values';
import { HeatPumpScheduleBlock } from '../../core/heat-pump/heat-pump-schedule';
import { BlockEditorComponent, BlockTimes, ScheduleBlockError, i18nWeekday } from '../../schedules';
import { ConfirmDialogComponent } from '../../ui-kit/dialog/confirm-dialog.component';
import { discardChangesText } from '../../ui-kit/dialog/discard-changes-text';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { WheelRowComponent } from '../../ui-kit/lists/wheel-row.component';
import { TemperaturePickerComponent } from '../../ui-kit/pickers/temperature-picker.component';
import { celsius } from './default-schedules';
import { HeatPumpScheduleService } from './heat-pump-schedule.service';
import { setpointText } from './setpoint-text';

const PROPOSED_CELSIUS = { heating: 20, hotWater: 50 };

/** Adds a block to the opened day, or changes or deletes one. */
@Component({
  selector: 'app-heat-pump-block-details',
  imports: [
    BlockEditorComponent,
    ConfirmDialogComponent,
    ListComponent,
    SvgSymbolDirective,
    TemperaturePickerComponent,
    WheelRowComponent,
  ],
  templateUrl: './heat-pump-block-details.component.html',
})
export class HeatPumpBlockDetailsComponent {
  protected readonly service = inject(HeatPumpScheduleService);
  private readonly view = inject(DestroyRef);
  private readonly editor = viewChild.required(BlockEditorComponent);

  protected readonly block = this.service.scheduleBlockToEdit;
  protected readonly times = this.service.getFirstTimes();
  protected readonly titleText = this.block ? $localize`Edit time block` : $localize`Add time block`;
  protected readonly daysText = i18nWeekday(this.service.weekdayToEdit() ?? '', this.service.scheduleDayType());
  protected readonly discardChangesText = discardChangesText;
  /** The limits of the temperature, or null where the block has none of its own. */
  protected readonly range = this.service.mainTemperatureType() === 'CUSTOM' ? this.service.customCapabilities() : null;

  private readonly firstTemperature = Number(this.block?.setpoint.setpointValue?.value ?? this.proposedTemperature());
  protected readonly temperature = signal(this.firstTemperature);
  protected readonly temperatureText = computed(() => {
    const shown = this.range ? { ...this.range, value: this.temperature() } : this.service.targetTemperature();
    return shown && setpointText(shown.value, shown.step);
  });
  protected readonly refusal = signal<string | null>(null);
  protected readonly asksToDiscard = signal(false);
  private isSaving = false;

  protected save(times: BlockTimes): Promise<void> {
    return this.apply({
      ...times,
      setpoint: this.range
        ? { setpointType: 'CUSTOM', setpointValue: celsius(this.temperature()) }
        : { setpointType: 'TARGET' },
    });
  }

  protected async apply(block: HeatPumpScheduleBlock | null): Promise<void> {
    if (this.isSaving) return;
    try {
      const isSaved = this.service.saveBlock(block);
      this.isSaving = true;
      if ((await isSaved) && !this.view.destroyed) this.leave();
    } catch (error) {
      if (!(error instanceof ScheduleBlockError)) throw error;
      this.refusal.set(error.message);
    } finally {
      this.isSaving = false;
    }
  }

  /** Tells whether there are unsaved changes, and if so asks the user about them. */
  askAboutChanges(): boolean {
    const isChanged = this.editor().hasChangedTimes() || this.temperature() !== this.firstTemperature;
    this.asksToDiscard.set(isChanged && !this.isSaving);
    return this.asksToDiscard();
  }

  /** Closes an open dialog first, as the phone's back button should. */
  goBack(): void {
    if (this.refusal()) this.refusal.set(null);
    else if (this.asksToDiscard()) this.asksToDiscard.set(false);
    else if (!this.askAboutChanges()) this.leave();
  }

  protected leave(): void {
    this.service.updateUiState('DAY_DETAILS');
  }

  private proposedTemperature(): number {
    const usual = PROPOSED_CELSIUS[this.service.isHeatingType() ? 'heating' : 'hotWater'];
    return this.range ? clamp(usual, this.range.min, this.range.max) : usual;
  }
}
