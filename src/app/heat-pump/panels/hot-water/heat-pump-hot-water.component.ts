import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { getHeatPumpColorState, getHotWaterUiState } from '../../../core/heat-pump/heat-pump-ui-state';
import { HeatPumpFacade } from '../../../core/heat-pump/heat-pump.facade';
import { TemperatureInputService, TerminationTimeService, sliderHaptics } from '../../../home';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { RoomColorService } from '../../../ui-kit/colors/room-color.service';
import { ConfirmDialogComponent } from '../../../ui-kit/dialog/confirm-dialog.component';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { HeatPumpDraft } from '../heat-pump-draft';
import { HeatPumpPanelFrameComponent } from '../heat-pump-panel-frame.component';
import { HotWaterDraft } from './hot-water-draft';
import { HeatPumpHotWaterNextChangeComponent } from './hot-water-next-change.component';
import { HeatPumpHotWaterPillComponent } from './hot-water-pill.component';
import { HeatPumpTankStateComponent } from './tank-state.component';

/** The panel of the heat pump's hot water. */
@Component({
  selector: 'app-heat-pump-hot-water',
  imports: [
    ButtonComponent,
    ConfirmDialogComponent,
    HeatPumpHotWaterNextChangeComponent,
    HeatPumpHotWaterPillComponent,
    HeatPumpPanelFrameComponent,
    HeatPumpTankStateComponent,
    SvgSymbolDirective,
  ],
  providers: [
    HotWaterDraft,
    { provide: HeatPumpDraft, useExisting: HotWaterDraft },
    TemperatureInputService,
    TerminationTimeService,
  ],
  templateUrl: './heat-pump-hot-water.component.html',
})
export class HeatPumpHotWaterComponent {
  private readonly colorService = inject(RoomColorService);
  protected readonly draft = inject(HotWaterDraft);

  protected readonly heatPumpModeDetails = computed(() => this.draft.record()?.domesticHotWater);
  protected readonly uiState = computed(() => {
    const heatPump = this.draft.live();
    return heatPump && getHotWaterUiState(heatPump);
  });
  /** What stands below the pill does not follow the finger, or the pill would change its height under it. */
  protected readonly settledUiState = computed(() => {
    const heatPump = this.draft.record();
    return heatPump && getHotWaterUiState(heatPump);
  });
  protected readonly colors = computed(() => {
    const uiState = this.uiState();
    return uiState && this.colorService.panelColors({ type: 'HOT_WATER' }, getHeatPumpColorState(uiState));
  });
  protected readonly savedState = computed(() => {
    const water = this.draft.stored()?.domesticHotWater;
    return water && [water.manualOffActive, water.boostActive];
  });
  protected readonly displayBoostConfirmation = signal(false);
  protected readonly displayTankFullDialog = signal(false);

  constructor() {
    inject(HeatPumpFacade)
      .getHotWaterTankFull()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.displayTankFullDialog.set(true));
    sliderHaptics({ offIsImpact: true });
  }

  protected boost(): void {
    if (!this.displayBoostConfirmation()) return;
    this.displayBoostConfirmation.set(false);
    this.draft.change.sendNow({ boost: true });
  }
}
