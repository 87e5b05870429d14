/*
 * Shows hot water that has a temperature and lets the user choose one. The panel provides its own
 * DhwDraft, TemperatureInputService and TerminationTimeService, so this class and the components
 * inside the panel work on the same instances. The state comes from the draft and the temperature
 * from the input service; together they decide whether a set-point counts and which colours the
 * frame gets.
 */
import { Component, computed, inject } from '@angular/core';
import { condensedUiState } from '../../core/hot-water/hot-water';
import { WebViewService } from '../../host/bridge/web-view.service';
import { PaletteColorKey } from '../../ui-kit/colors/temperature-palette';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { TemperatureDisplayComponent } from '../../ui-kit/temperature/temperature-display.component';
import { TerminationTimeService } from '../manual-control/termination-time.service';
import { ControlPanelFrameComponent, PanelColors } from '../room-control/control-panel-frame.component';
import { LargeWordDirective } from '../room-control/large-word.directive';
import { sliderHaptics } from '../room-control/slider-haptics';
import { TemperatureInputService } from '../room-control/temperature-input.service';
import { DhwActionButtonComponent } from './dhw-action-button.component';
import { QUIET_COLORS, getDhwPaletteColor } from './dhw-colors';
import { DhwNextChangeComponent } from './dhw-next-change.component';
import { DhwDraft } from './dhw-draft';
import { DhwSliderPillComponent } from './dhw-slider-pill.component';
import { DhwUnreachableComponent } from './dhw-unreachable.component';

/** Hot water that is heated to a chosen temperature. */
@Component({
  selector: 'app-dhw-opentherm-panel',
  imports: [
    ControlPanelFrameComponent,
    DhwActionButtonComponent,
    DhwNextChangeComponent,
    DhwSliderPillComponent,
    DhwUnreachableComponent,
    LargeWordDirective,
    PanelHeaderComponent,
    TemperatureDisplayComponent,
  ],
  providers: [DhwDraft, TemperatureInputService, TerminationTimeService],
  templateUrl: './dhw-opentherm-panel.component.html',
  styleUrl: './dhw-panel.css',
})
export class DhwOpenThermPanelComponent {
  protected readonly webView = inject(WebViewService);
  protected readonly draft = inject(DhwDraft);
  /**
   * The state without the user's pending change, unlike the relay panel, which takes the draft's
   * record. A choice still on its way comes in through isAdjusted() below.
   */
  protected readonly state = this.draft.stored;
  protected readonly temperature = inject(TemperatureInputService).temperature;

  /**
   * A temperature alone is not enough, because DhwDraft.setUp hands min to the slider when there
   * is no set-point. With uiState NONE this stays false until the user has chosen a temperature.
   */
  protected readonly hasDefinedSetpoint = computed(() => {
    const uiState = this.state()?.uiState;
    return (
      (uiState === 'MANUAL_ON' || uiState === 'HOLIDAY_MODE_ON' || this.draft.isAdjusted()) && !!this.temperature()
    );
  });
  /** The state that the panel shows: "UNSET" while no set-point is in force. */
  protected readonly shownState = computed(() => this.state() && (condensedUiState(this.state()?.uiState) ?? 'UNSET'));
  protected readonly colors = computed((): PanelColors => {
    const limits = this.state()?.setpointConstraints;
    // The non-null assertion in the next step relies on this check: hasDefinedSetpoint() is true
    // only with a temperature.
    if (!limits || !this.hasDefinedSetpoint()) return QUIET_COLORS;
    const color = (key: PaletteColorKey) => getDhwPaletteColor(this.temperature()!.value, limits.min, limits.max, key);
    return {
      top: color(PaletteColorKey.GradiantColor),
      bottom: color(PaletteColorKey.BaseColor),
      neon: color(PaletteColorKey.NeonColor),
    };
  });

  constructor() {
    sliderHaptics({ offIsImpact: false });
  }
}
