/*
 * Works out from the room and its UI state what the template can put in the middle of the panel: a
 * switcher, one of two sliders, or a symbol. The three answers are computed independently of each
 * other, so the choice between them is left to the template. The draft is the one that the
 * surrounding panel provides.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TemperatureUnit, homeTemperatureUnit } from '../../base/temperature/temperature';
import { Room } from '../../core/rooms/room';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { SymbolName } from '../../ui-kit/icons/symbol-names';
import { hasTemperature } from '../room-control/overlay-draft';
import { PillPictureComponent } from '../room-control/pill-picture.component';
import { RoomDraft } from '../room-control/room-draft';
import { TemperatureSliderNonlinearComponent } from '../room-control/slider/temperature-slider-nonlinear.component';
import { TemperatureSliderV2Component } from '../room-control/slider/temperature-slider-v2.component';
import { RoomUiStateType } from './room-ui-state';

/** The control in the middle of a room's panel: the slider, or a picture of why there is none. */
@Component({
  selector: 'app-room-details-pill',
  imports: [
    PillPictureComponent,
    SvgSymbolDirective,
    TemperatureSliderNonlinearComponent,
    TemperatureSliderV2Component,
  ],
  templateUrl: './room-pill.component.html',
  styleUrl: './room-pill.component.css',
  host: { '[class.is-switcher]': 'isSwitcher()' },
})
export class RoomPillComponent {
  protected readonly draft = inject(RoomDraft);
  readonly currentRoomState = input.required<Room>();
  readonly roomUiState = input.required<RoomUiStateType>();

  /**
   * Both conditions must hold: a heating room in a Celsius home gets this slider, while hot water,
   * or any room under another unit, does not.
   */
  protected readonly hasNonLinearTemperatureSlider = computed(
    () => this.currentRoomState().type === 'HEATING' && homeTemperatureUnit() === TemperatureUnit.CELSIUS,
  );
  /**
   * Also sets the class is-switcher on the host element, so the stylesheet can tell the two shapes
   * apart.
   */
  protected readonly isSwitcher = computed(() => !hasTemperature(this.currentRoomState()));
  /** In place of the slider. */
  protected readonly symbol = computed((): SymbolName | undefined => {
    switch (this.roomUiState()) {
      case 'OFFLINE':
        // An offline room that still runs its offline schedule shows the schedule symbol;
        // otherwise the symbol says that there is no remote access.
        return this.currentRoomState().runningOfflineSchedule ? 'schedule-button-flat' : 'no-remote-access';
      case 'OPEN_WINDOW':
        return 'open-window';
      case 'EQUIRA_CONTROL':
        return 'equira-hp';
      case 'HOLIDAY_MODE':
        return 'holiday-mode';
      // In the remaining states, such as MANUAL_CONTROL, no symbol takes the slider's place.
      default:
        return undefined;
    }
  });
}
