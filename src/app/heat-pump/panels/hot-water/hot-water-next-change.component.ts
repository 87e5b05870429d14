import { Component, computed, input } from '@angular/core';
import { HeatPumpSetpoint } from '../../../core/heat-pump/heat-pump-schedule';
import { HotWaterUiState } from '../../../core/heat-pump/heat-pump-ui-state';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { HeatPumpNextChangeComponent, nextBlockValue } from '../heat-pump-next-change.component';

/** Until when the hot water stays as it is. */
@Component({
  selector: 'app-heat-pump-hot-water-next-change',
  imports: [HeatPumpNextChangeComponent, SvgSymbolDirective],
  template: `
    @if (uiState() === 'BOOST' || uiState() === 'OFF') {
      <svg appSvgSymbol="manual-overlay-stroke" appSvgSize="16px" aria-hidden="true"></svg>
      @if (uiState() === 'BOOST') {
        <span i18n>Until <b>Boost</b> is complete</span>
      } @else {
        <span i18n>Until you resume schedule</span>
      }
    } @else if (uiState() !== 'OFFLINE') {
      <app-heat-pump-next-change [nextBlockValue]="nextBlockValue()" [nextTimeBlockStart]="nextBlockStartTime()" />
    }
  `,
  styleUrl: '../panel-line.css',
})
export class HeatPumpHotWaterNextChangeComponent {
  readonly uiState = input.required<HotWaterUiState>();
  readonly nextBlockSetpoint = input<HeatPumpSetpoint | null>();
  readonly nextBlockStartTime = input<string | null>();

  protected readonly nextBlockValue = computed(() => nextBlockValue(this.nextBlockSetpoint()));
}
