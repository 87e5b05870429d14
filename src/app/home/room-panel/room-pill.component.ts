import { Component, computed, effect, inject, input, output, signal, untracked } from '@angular/core';
import { take } from 'rxjs';
import { TemperatureUnit, homeTemperatureUnit } from '../../base/temperature/temperature';
import { RoomStateRefreshService } from '../../core/rooms/room-state.refresher';
import { Room } from '../../core/rooms/room';
import { RoomFacade } from '../../core/rooms/room.facade';
import { RoomEntity } from '../../core/rooms/room.slice';
import { Overlay, OverlayTermination, ZoneSetting } from '../../core/zones/zone';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { SymbolName } from '../../ui-kit/icons/symbol-names';
import { OverlayTerminationService } from '../manual-control/overlay-termination.service';
import { hasTemperature, settingOf, terminationOf, withSliderValue } from '../room-control/overlay-draft';
import { PillPictureComponent } from '../room-control/pill-picture.component';
import { quietSave } from '../../base/quiet-save';
import { TemperatureSliderNonlinearComponent } from '../room-control/slider/temperature-slider-nonlinear.component';
import { TemperatureSliderV2Component } from '../room-control/slider/temperature-slider-v2.component';
import { TemperatureInputService } from '../room-control/temperature-input.service';
import { RoomUiStateType } from './room-ui-state';

/** Whether the new setting differs from the one that the room had when it was loaded. */
export function isSettingChange(initial: ZoneSetting, next: ZoneSetting, takesTemperature: boolean): boolean {
  if (initial.power === 'OFF' || next.power === 'OFF') return initial.power !== next.power;
  return !!initial.isBoost || (takesTemperature && initial.temperature?.value !== next.temperature?.value);
}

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
  private readonly rooms = inject(RoomFacade);
  private readonly refresher = inject(RoomStateRefreshService);
  private readonly terminations = inject(OverlayTerminationService);
  private readonly temperatureInput = inject(TemperatureInputService);

  readonly currentRoomState = input.required<Room>();
  readonly roomUiState = input.required<RoomUiStateType>();
  /** Whether a change waits for its quiet time. */
  readonly loading = output<boolean>();
  readonly isInteracting = output<boolean>();

  protected readonly hasTemperatureCapabilities = computed(() => hasTemperature(this.currentRoomState()));
  protected readonly hasNonLinearTemperatureSlider = computed(
    () => this.currentRoomState().type === 'HEATING' && homeTemperatureUnit() === TemperatureUnit.CELSIUS,
  );
  protected readonly isSwitcher = computed(
    () => this.currentRoomState().type === 'HOT_WATER' && !this.hasTemperatureCapabilities(),
  );
  /** In place of the slider. */
  protected readonly symbol = computed((): SymbolName | undefined => {
    switch (this.roomUiState()) {
      case 'OFFLINE':
        return this.currentRoomState().runningOfflineSchedule ? 'schedule-button-flat' : 'no-remote-access';
      case 'OPEN_WINDOW':
        return 'open-window';
      case 'EQUIRA_CONTROL':
        return 'equira-hp';
      case 'HOLIDAY_MODE':
        return 'holiday-mode';
      default:
        return undefined;
    }
  });

  private readonly defaultTermination = signal<OverlayTermination>({
    typeSkillBasedApp: 'TIMER',
    durationInSeconds: 3600,
  });

  private readonly save = quietSave<Overlay>({
    delayMs: 1500,
    onPress: 'cancel',
    onDestroy: 'send',
    send: (overlay) => this.rooms.updateOverlay(this.currentRoomState().id, overlay),
  });

  constructor() {
    effect(() => this.loading.emit(this.save.waiting()));
    effect(() => {
      const { id, nextTimeBlock } = this.currentRoomState();
      untracked(() => void this.readDefaultTermination(id, nextTimeBlock));
    });
  }

  /** Another update of the room has taken this one along. */
  dropWaitingUpdate(): void {
    this.save.cancel();
  }

  protected onInteraction(isInteracting: boolean): void {
    this.isInteracting.emit(isInteracting);
    if (isInteracting) {
      this.refresher.deactivate();
      this.save.press();
    } else {
      this.rooms
        .getRoomEntityById(this.currentRoomState().id)
        .pipe(take(1))
        .subscribe((entity) => entity && this.keepChange(entity));
    }
    // At once: a frame in which nothing seems to wait would put the slider back.
    this.loading.emit(this.save.waiting());
  }

  /** Lets a change wait for its quiet time. */
  private keepChange({ room, updateRequestInFlight }: RoomEntity): void {
    // Inputs are as old as the last frame, and a flick ends between two frames.
    const value = this.temperatureInput.getCurrentTemperatureObject();
    if (!value) return;
    const setting = withSliderValue({ ...room.setting, isBoost: false }, value, this.temperatureInput.getOffValue());
    const takesTemperature = this.hasTemperatureCapabilities();
    // A running request is about to replace the stored setting, so going back to that one is a change, too.
    if (updateRequestInFlight || isSettingChange(room.setting, setting, takesTemperature))
      this.save.release({
        setting: settingOf(setting, takesTemperature),
        termination: terminationOf(room, this.defaultTermination()),
      });
    else this.refresher.activate();
  }

  private async readDefaultTermination(roomId: number, nextTimeBlock: Room['nextTimeBlock']): Promise<void> {
    this.defaultTermination.set(await this.terminations.getDefaultTermination(roomId, nextTimeBlock));
  }
}
