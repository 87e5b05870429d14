import { Component, computed, effect, inject, input, output } from '@angular/core';
import { AcCapabilityRules } from '../../core/zones/ac-capability-rules';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { SymbolName } from '../../ui-kit/icons/symbol-names';
import { TemperatureSliderV2Component } from '../room-control/slider/temperature-slider-v2.component';
import { TemperatureInputService } from '../room-control/temperature-input.service';
import { AcPowerSwitchComponent } from './ac-power-switch.component';
import { AcRoom } from './ac-room';
import { AcRoomUiState } from './ac-room-ui-state';
import { AcRoomService } from './ac-room.service';
import { modeSymbol } from './ac-modes';

/** The middle of the switch's thumb, on the way of the slider's knob. */
const SWITCH_ON = 0.77;
const SWITCH_OFF = 0.34;

/** The control in the middle of the panel: the slider, a switch in modes without temperature, or why there is none. */
@Component({
  selector: 'app-ac-room-details-pill',
  imports: [AcPowerSwitchComponent, SvgSymbolDirective, TemperatureSliderV2Component],
  template: `
    @if (obstacle(); as symbol) {
      <span class="state"><svg appSvgSize="96px" [appSvgSymbol]="symbol"></svg></span>
    } @else if (hasTemperature()) {
      <app-temperature-slider-v2 (isInteracting)="onInteraction($event)" />
    } @else {
      <app-ac-power-switch [isOn]="isOn()" [symbol]="symbol()" (toggled)="togglePower()" />
    }
  `,
  styleUrl: '../room-panel/room-pill.component.css',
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
      else if (!this.hasTemperature()) this.temperatureInput.position.set(this.isOn() ? SWITCH_ON : SWITCH_OFF);
    });
  }

  protected onInteraction(isInteracting: boolean): void {
    this.isInteracting.emit(isInteracting);
    if (isInteracting) this.acRooms.cancelSettingsUpdate();
    else this.save();
  }

  protected togglePower(): void {
    this.acRooms.updateSettings({ power: this.isOn() ? 'OFF' : 'ON' });
  }

  private save(): void {
    const temperature = this.temperatureInput.getCurrentTemperatureObject();
    if (this.temperatureInput.isAtOffValue() || !temperature) this.acRooms.updateSettings({ power: 'OFF' });
    else this.acRooms.updateSettings({ power: 'ON', temperature });
  }
}
