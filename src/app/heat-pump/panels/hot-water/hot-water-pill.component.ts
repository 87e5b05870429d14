import { Component, inject, input } from '@angular/core';
import { HotWaterUiState } from '../../../core/heat-pump/heat-pump-ui-state';
import { PillPictureComponent, TemperatureSliderV2Component } from '../../../home';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { HotWaterDraft } from './hot-water-draft';

/** The switch of the hot water, up for the schedule and down for off, or a picture of why there is none. */
@Component({
  selector: 'app-heat-pump-hot-water-pill',
  imports: [PillPictureComponent, SvgSymbolDirective, TemperatureSliderV2Component],
  template: `
    @if (uiState() === 'OFFLINE' || uiState() === 'BOOST') {
      @let isOffline = uiState() === 'OFFLINE';
      <app-pill-picture [isQuiet]="isOffline">
        <svg appSvgSize="80px" aria-hidden="true" [appSvgSymbol]="isOffline ? 'no-remote-access' : 'boost'"></svg>
      </app-pill-picture>
    } @else {
      <app-temperature-slider-v2 asSwitcher i18n-label label="Hot water" (isInteracting)="draft.touch($event)" />
      <svg class="end top" appSvgSymbol="schedule-button-flat" appSvgSize="48px" aria-hidden="true"></svg>
      <svg class="end bottom" appSvgSymbol="power-off" appSvgSize="48px" aria-hidden="true"></svg>
    }
  `,
  styles: `
    /* The switch takes its width from the height. */
    :host {
      position: absolute;
      inset: 0;
      container-type: size;
    }
    /* The thumb has a sign of its own. The end that it has left shows where it can go. */
    .end {
      position: absolute;
      left: 50%;
      max-height: 22%;
      color: var(--color-text-primary);
      transform: translate(-50%, -50%);
      pointer-events: none;
    }
    .top {
      top: calc(25% + 4px);
      opacity: calc(0.5 - var(--p));
    }
    .bottom {
      top: calc(75% - 4px);
      opacity: calc(2 * var(--p) - 1);
    }
  `,
})
export class HeatPumpHotWaterPillComponent {
  protected readonly draft = inject(HotWaterDraft);
  readonly uiState = input.required<HotWaterUiState>();
}
