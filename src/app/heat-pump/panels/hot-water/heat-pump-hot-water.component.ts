import { Component, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { getHeatPumpColorState, getHotWaterUiState } from '../../../core/heat-pump/heat-pump-ui-state';
import { HeatPumpFacade } from '../../../core/heat-pump/heat-pump.facade';
import { TemperatureInputService, sliderHaptics } from '../../../home';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { RoomColorService } from '../../../ui-kit/colors/room-color.service';
import { ConfirmDialogComponent } from '../../../ui-kit/dialog/confirm-dialog.component';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { HeatPumpPanelFrameComponent } from '../heat-pump-panel-frame.component';
import { HeatPumpPanelService } from '../heat-pump-panel.service';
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
  providers: [HeatPumpPanelService],
  templateUrl: './heat-pump-hot-water.component.html',
})
export class HeatPumpHotWaterComponent {
  private readonly facade = inject(HeatPumpFacade);
  private readonly colorService = inject(RoomColorService);
  protected readonly panel = inject(HeatPumpPanelService);

  protected readonly heatPumpModeDetails = computed(() => this.panel.settled()?.domesticHotWater);
  /** As the switch stands. */
  private readonly isOff = linkedSignal(() => !!this.panel.settled()?.domesticHotWater.manualOffActive);
  protected readonly uiState = computed(() => {
    const heatPump = this.panel.settled();
    if (!heatPump) return null;
    const domesticHotWater = { ...heatPump.domesticHotWater, manualOffActive: this.isOff() };
    return getHotWaterUiState({ ...heatPump, domesticHotWater });
  });
  /** What stands below the pill does not follow the finger, or the pill would change its height under it. */
  protected readonly settledUiState = computed(() => {
    const heatPump = this.panel.settled();
    return heatPump && getHotWaterUiState(heatPump);
  });
  protected readonly colors = computed(() => {
    const uiState = this.uiState();
    return uiState && this.colorService.panelColors({ type: 'HOT_WATER' }, getHeatPumpColorState(uiState));
  });
  protected readonly savedState = computed(() => {
    const water = this.heatPumpModeDetails();
    return water && [water.manualOffActive, water.boostActive];
  });
  protected readonly displayBoostConfirmation = signal(false);
  protected readonly displayTankFullDialog = signal(false);

  constructor() {
    const slider = inject(TemperatureInputService);
    this.panel.loadUnlessDue();
    effect(() => {
      const water = this.panel.settled()?.domesticHotWater;
      if (water) untracked(() => slider.setupTemperatureValuesForHotWater(water.manualOffActive));
    });
    slider.moved$.pipe(takeUntilDestroyed()).subscribe(() => this.isOff.set(slider.isAtOffValue()));
    this.facade
      .getHotWaterTankFull()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.displayTankFullDialog.set(true));
    sliderHaptics({ offIsImpact: true });
  }

  protected boost(): void {
    if (!this.displayBoostConfirmation()) return;
    this.displayBoostConfirmation.set(false);
    this.facade.boostHotWater();
  }
}
