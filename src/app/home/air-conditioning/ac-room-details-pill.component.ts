import { Component, computed, inject, input, output } from '@angular/core';
import { AcCapabilityRules } from '../../core/zones/ac-capability-rules';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { SymbolName } from '../../ui-kit/icons/symbol-names';
import { PillPictureComponent } from '../room-control/pill-picture.component';
import { TemperatureSliderV2Component } from '../room-control/slider/temperature-slider-v2.component';
import { TemperatureInputService } from '../room-control/temperature-input.service';
import { AcRoom } from './ac-room';
import { AcRoomUiState } from './ac-room-ui-state';
import { AcRoomService } from './ac-room.service';
import { modeSymbol } from './ac-modes';

/** The middle of the panel: the slider, the symbol of a mode without temperature, or why nothing can be set. */
@Component({
  selector: 'app-ac-room-details-pill',
  imports: [PillPictureComponent, SvgSymbolDirective, TemperatureSliderV2Component],
  template: `
    @if (obstacle(); as symbol) {
      <app-pill-picture isQuiet><svg appSvgSize="96px" [appSvgSymbol]="symbol"></svg></app-pill-picture>
    } @else if (hasTemperature()) {
      <app-temperature-slider-v2 (isInteracting)="onInteraction($event)" />
    } @else {
      <app-pill-picture aria-hidden="true" [isQuiet]="!isOn()"
        ><svg appSvgSize="96px" [appSvgSymbol]="symbol()" [class.is-off]="!isOn()"></svg
      ></app-pill-picture>
    }
  `,
  styleUrl: '../room-panel/room-pill.component.css',
  styles: '.is-off { opacity: 0.4; }',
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
