import { Component, computed, effect, inject, input, output } from '@angular/core';
import { AcCapabilityRules } from '../../core/zones/ac-capability-rules';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { SymbolName } from '../../ui-kit/icons/symbol-names';
import { TemperatureSliderV2Component } from '../room-control/slider/temperature-slider-v2.component';
import { TemperatureInputService } from '../room-control/temperature-input.service';
import { AcRoom } from './ac-room';
import { AcRoomUiState } from './ac-room-ui-state';
import { AcRoomService } from './ac-room.service';
import { modeSymbol } from './ac-modes';

/** The symbol's place on the way of the slider's knob. */
const MIDDLE = 0.55;

/** The middle of the panel: the slider, the symbol of a mode without temperature, or why nothing can be set. */
@Component({
  selector: 'app-ac-room-details-pill',
  imports: [SvgSymbolDirective, TemperatureSliderV2Component],
  template: `
    @if (obstacle(); as symbol) {
      <span class="state"><svg appSvgSize="96px" [appSvgSymbol]="symbol"></svg></span>
    } @else if (hasTemperature()) {
      <app-temperature-slider-v2 (isInteracting)="onInteraction($event)" />
    } @else {
      <span class="state" aria-hidden="true" [class.is-off]="!isOn()"
        ><svg appSvgSize="96px" [appSvgSymbol]="symbol()"></svg
      ></span>
    }
  `,
  styleUrl: '../room-panel/room-pill.component.css',
  styles: '.is-off svg { opacity: 0.4; }',
})
export class AcRoomDetailsPillComponent {
  private readonly acRooms = inject(AcRoomService);
  private readonly temperatureInput = inject(TemperatureInputService);

  readonly room = input.required<AcRoom>();
  readonly roomUiState = input.required<AcRoomUiState>();
  readonly isInteracting = output<boolean>();

  protected readonly obstacle = computed((): SymbolName | undefined => {
    const state = this.roomUiState();
    if (state === 'OFFLINE') return 'no-remote-access';
    return state === 'OPEN_WINDOW' ? 'open-window' : undefined;
  });
  protected readonly hasTemperature = computed(() => {
    const { type, acCapabilities, setting } = this.room();
    return AcCapabilityRules.canSetTemperature(type, acCapabilities, setting.mode);
  });
  protected readonly isOn = computed(() => this.room().setting.power === 'ON');
  protected readonly symbol = computed(() => modeSymbol(this.room().setting.mode ?? 'AUTO'));

  constructor() {
    // Without a slider nobody else says where the rings of the panel begin.
    effect(() => {
      if (this.obstacle()) this.temperatureInput.position.set(0);
      else if (!this.hasTemperature()) this.temperatureInput.position.set(this.isOn() ? MIDDLE : 0);
    });
  }

  protected onInteraction(isInteracting: boolean): void {
    this.isInteracting.emit(isInteracting);
    if (isInteracting) this.acRooms.cancelSettingsUpdate();
    else this.save();
  }

  private save(): void {
    const temperature = this.temperatureInput.getCurrentTemperatureObject();
    if (this.temperatureInput.isAtOffValue() || !temperature) this.acRooms.updateSettings({ power: 'OFF' });
    else this.acRooms.updateSettings({ power: 'ON', temperature });
  }
}
