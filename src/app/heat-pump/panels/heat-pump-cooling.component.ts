/*
 * Shows a picture and a hint while the heat pump cools, and asks the panel to collapse as soon as
 * the heat pump is found in another state than cooling or offline. Everything derives from one UI
 * state, computed from the stored heat pump. The component provides a single HeatingDraft under
 * two tokens, so that the frame, which asks for HeatPumpDraft, works on the same instance.
 */
import { Component, computed, effect, inject } from '@angular/core';
import { getHeatingUiState } from '../../core/heat-pump/heat-pump-ui-state';
import { PillPictureComponent, SetPointComponent, TemperatureInputService, TerminationTimeService } from '../../home';
import { RoomColorService } from '../../ui-kit/colors/room-color.service';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { PanelStateService } from '../../ui-kit/panel/panel-state.service';
import { HeatPumpDraft } from './heat-pump-draft';
import { HeatPumpPanelFrameComponent } from './heat-pump-panel-frame.component';
import { HeatingDraft } from './heating/heating-draft';

/** Says that the heat pump cools. Cooling is set on the heat pump itself, so there is nothing to control. */
@Component({
  selector: 'app-heat-pump-cooling',
  imports: [HeatPumpPanelFrameComponent, PillPictureComponent, SetPointComponent, SvgSymbolDirective],
  providers: [
    HeatingDraft,
    { provide: HeatPumpDraft, useExisting: HeatingDraft },
    TemperatureInputService,
    TerminationTimeService,
  ],
  template: `
    <app-heat-pump-panel-frame type="COOLING" [colors]="isCooling() ? colors : null">
      @if (isCooling()) {
        <app-set-point state i18n-word="Heat pump|" word="Cooling" />
      }
      @if (uiState()) {
        <app-pill-picture pill [isQuiet]="!isCooling()">
          <svg
            appSvgSize="80px"
            aria-hidden="true"
            [appSvgSymbol]="uiState() === 'OFFLINE' ? 'no-remote-access' : 'air-conditioning-widget-cool'"
          ></svg>
        </app-pill-picture>
      }
      @if (isCooling()) {
        <p action i18n>To heat again, switch to heating mode on the heat pump itself.</p>
      }
    </app-heat-pump-panel-frame>
  `,
  styles: 'p { max-width: 320px; text-align: center; }',
})
export class HeatPumpCoolingComponent {
  private readonly panel = inject(HeatPumpDraft);

  protected readonly colors = inject(RoomColorService).panelColors({ type: 'AIR_CONDITIONING' });
  /**
   * Undefined until a heat pump is stored. The template draws no picture before that, so neither
   * symbol is shown too early.
   */
  protected readonly uiState = computed(() => {
    const heatPump = this.panel.stored();
    return heatPump && getHeatingUiState(heatPump);
  });
  protected readonly isCooling = computed(() => this.uiState() === 'COOLING');

  constructor() {
    const panelState = inject(PanelStateService);
    // Loads in any case, whereas the constructor of HeatingDraft leaves the loading to a refresher
    // that is due.
    this.panel.load();
    effect(() => {
      // A state that is still unknown must not count as heating, or the panel would ask to
      // collapse before the heat pump has loaded. For example STANDBY collapses it, while
      // undefined, OFFLINE and COOLING leave it open.
      const isHeating = this.uiState() && this.uiState() !== 'OFFLINE' && !this.isCooling();
      if (isHeating) panelState.publishPanelCollapseRequest();
    });
  }
}
