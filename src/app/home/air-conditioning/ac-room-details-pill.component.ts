/*
 * Chooses what fills the middle of the panel, trying four cases in order: an obstacle, the
 * temperature slider, the symbol of a running mode and a button to switch on. Touches of the
 * slider and the switch-on press go to the shared AcRoomService, while the choice itself follows
 * from the two inputs.
 */
import { Component, computed, inject, input } from '@angular/core';
import { AcCapabilityRules } from '../../core/zones/ac-capability-rules';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { SymbolName } from '../../ui-kit/icons/symbol-names';
import { PillPictureComponent } from '../room-control/pill-picture.component';
import { TemperatureSliderV2Component } from '../room-control/slider/temperature-slider-v2.component';
import { modeSymbol } from './ac-modes';
import { AcRoom } from './ac-room';
import { AcRoomUiState } from './ac-room-ui-state';
import { AcRoomService } from './ac-room.service';

/** The middle of the panel: the slider, the symbol of a mode without temperature, or why nothing can be set. */
@Component({
  selector: 'app-ac-room-details-pill',
  imports: [PillPictureComponent, SvgSymbolDirective, TemperatureSliderV2Component],
  template: `
    @if (obstacle(); as symbol) {
      <app-pill-picture isQuiet><svg appSvgSize="96px" [appSvgSymbol]="symbol"></svg></app-pill-picture>
    } @else if (hasTemperature()) {
      <app-temperature-slider-v2 (isInteracting)="acRooms.touch($event)" />
    } @else if (isOn()) {
      <app-pill-picture aria-hidden="true"><svg appSvgSize="96px" [appSvgSymbol]="symbol()"></svg></app-pill-picture>
    } @else {
      <button type="button" (click)="acRooms.updateSettings({ power: 'ON' })">
        <app-pill-picture isQuiet>
          <span class="power">
            <svg appSvgSize="96px" aria-hidden="true" [appSvgSymbol]="symbol()"></svg>
            <span i18n="Air conditioning">Switch on</span>
          </span>
        </app-pill-picture>
      </button>
    }
  `,
  styleUrl: '../room-panel/room-pill.component.css',
  styles: `
    button {
      width: 100%;
      height: 100%;
      border-radius: 90px;
    }
    .power {
      display: grid;
      gap: min(16px, 4cqh);
      justify-items: center;
      font: var(--kvd-text-headline);
      /* Large text has to fit between the round ends of a low pill. */
      font-size: min(1.0625rem, 26px);
    }
    .power svg {
      max-height: 34cqh;
      opacity: 0.4;
    }
  `,
})
export class AcRoomDetailsPillComponent {
  protected readonly acRooms = inject(AcRoomService);

  readonly room = input.required<AcRoom>();
  readonly roomUiState = input.required<AcRoomUiState>();

  /**
   * Comes first in the template, so an offline room or one with an open window offers neither
   * slider nor button here.
   */
  protected readonly obstacle = computed((): SymbolName | undefined => {
    const state = this.roomUiState();
    if (state === 'OFFLINE') return 'no-remote-access';
    return state === 'OPEN_WINDOW' ? 'open-window' : undefined;
  });
  /**
   * Power plays no part in this check. A room that is off still gets the slider if its mode takes
   * a temperature, so the switch-on button is left for modes without one.
   */
  protected readonly hasTemperature = computed(() => {
    const { type, acCapabilities, setting } = this.room();
    return AcCapabilityRules.canSetTemperature(type, acCapabilities, setting.mode);
  });
  /**
   * Reached by the template when no temperature can be set: a fan mode with power 'ON' shows its
   * symbol, with 'OFF' the button.
   */
  protected readonly isOn = computed(() => this.room().setting.power === 'ON');
  /**
   * A setting may lack a mode, and modeSymbol() needs one, so 'AUTO' stands in.
   */
  protected readonly symbol = computed(() => modeSymbol(this.room().setting.mode ?? 'AUTO'));
}
