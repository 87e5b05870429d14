import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { combineLatest, map, take } from 'rxjs';
import { flagWhile } from '../../base/flag-while';
import { IS_WEBVIEW } from '../../base/is-webview';
import { RoomStateRefreshService } from '../../core/rooms/room-state.refresher';
import { RoomFacade } from '../../core/rooms/room.facade';
import { AcCapabilityRules } from '../../core/zones/ac-capability-rules';
import { RoomColorService } from '../../ui-kit/colors/room-color.service';
import { panelTitle } from '../../ui-kit/panel/page-title.service';
import { PanelAnimationService } from '../../ui-kit/panel/panel-animation.service';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { PanelStateService } from '../../ui-kit/panel/panel-state.service';
import { OverlayTerminationService } from '../manual-control/overlay-termination.service';
import { TerminationDurationOverlayComponent } from '../manual-control/termination-duration-overlay.component';
import {
  TerminationCountdown,
  TerminationTimeService,
  chosenTermination,
  countdownInput,
} from '../manual-control/termination-time.service';
import { ControlPanelFrameComponent } from '../room-control/control-panel-frame.component';
import { heldSignal } from '../../base/held-signal';
import { withSliderValue } from '../room-control/overlay-draft';
import { sliderHaptics } from '../room-control/slider-haptics';
import { TemperatureInputService } from '../room-control/temperature-input.service';
import { NextChangeComponent } from '../room-panel/next-change.component';
import { RoomNavigation } from '../room-panel/room-navigation.service';
import { AcRoom } from './ac-room';
import { AcRoomDetailsActionBtnComponent } from './ac-room-details-action-btn.component';
import { AcRoomDetailsPillComponent } from './ac-room-details-pill.component';
import { AcRoomDetailsStateComponent } from './ac-room-details-state.component';
import { acRoomUiState, toRoomUiState } from './ac-room-ui-state';
import { AcRoomService } from './ac-room.service';
import { AcRoomSettingsComponent } from './settings/ac-room-settings.component';

/** The panel of an air-conditioned room. */
@Component({
  selector: 'app-ac-room-details',
  imports: [
    AcRoomDetailsActionBtnComponent,
    AcRoomDetailsPillComponent,
    AcRoomDetailsStateComponent,
    AcRoomSettingsComponent,
    ControlPanelFrameComponent,
    NextChangeComponent,
    PanelHeaderComponent,
    TerminationDurationOverlayComponent,
  ],
  templateUrl: './ac-room-details.component.html',
  styleUrl: './ac-room-details.component.css',
})
export class AcRoomDetailsComponent {
  protected readonly acRooms = inject(AcRoomService);
  private readonly rooms = inject(RoomFacade);
  private readonly refresher = inject(RoomStateRefreshService);
  private readonly temperatureInput = inject(TemperatureInputService);
  private readonly terminationTime = inject(TerminationTimeService);
  private readonly terminations = inject(OverlayTerminationService);
  private readonly colorService = inject(RoomColorService);
  private readonly panels = inject(PanelStateService);
  private readonly navigation = inject(RoomNavigation);
  protected readonly isWebView = inject(IS_WEBVIEW);

  protected readonly roomId = Number(inject(ActivatedRoute).snapshot.paramMap.get('zoneId'));
  protected readonly isInteracting = signal(false);

  private readonly latest = toSignal(
    combineLatest([this.acRooms.getAcRoomById(this.roomId), this.acRooms.pendingSettings$]).pipe(
      map(([delivered, pending]) => ({ delivered, pending })),
    ),
  );
  private readonly current = heldSignal(this.latest, this.isInteracting);

  /** The room with what the user has changed and the backend does not know yet. */
  protected readonly room = computed((): AcRoom | undefined => {
    const { delivered, pending } = this.current() ?? {};
    return delivered && { ...delivered, setting: { ...delivered.setting, ...pending } };
  });
  protected readonly acRoomUiState = computed(() => {
    const room = this.room();
    return room && acRoomUiState(room);
  });
  protected readonly roomUiState = computed(() => {
    const state = this.acRoomUiState();
    return state && toRoomUiState(state);
  });

  /** Nothing before both are known. */
  protected readonly shown = computed(() => {
    const room = this.room();
    const state = this.acRoomUiState();
    return room && state && { room, state };
  });

  /** Known before the room's capabilities are. */
  protected readonly storedRoom = toSignal(this.rooms.getRoomById(this.roomId));
  protected readonly name = computed(() => this.storedRoom()?.name ?? '');

  private readonly temperature = toSignal(this.temperatureInput.temperature$);
  /** The background follows the slider while it moves. */
  protected readonly colors = computed(() => {
    const room = this.room();
    if (!room) return undefined;
    const { type, acCapabilities, setting } = room;
    const slider = AcCapabilityRules.canSetTemperature(type, acCapabilities, setting.mode) && this.temperature();
    return this.colorService.panelColors(
      slider ? { ...room, setting: withSliderValue(setting, slider, this.temperatureInput.getOffValue()) } : room,
    );
  });

  protected readonly isNavigatingToSmartSchedule = signal(false);
  /** Ends with the manual control that it was opened for. */
  protected readonly displayDurationOverlay = flagWhile(() => !!this.room()?.overlay);

  constructor() {
    panelTitle(this.name);
    effect(() => {
      const room = this.room();
      if (room) untracked(() => this.show(room));
    });
    inject(PanelAnimationService)
      .getExpandAnimationDone()
      .pipe(take(1), takeUntilDestroyed())
      .subscribe(() => this.rooms.loadRoom(this.roomId));
    this.terminationTime
      .getOnTimeExpired()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.rooms.loadRoom(this.roomId));
    sliderHaptics({ offIsImpact: true });
  }

  protected close(): void {
    this.panels.publishPanelCollapseRequest();
  }

  protected openClimateReport(): void {
    this.navigation.openClimateReport(this.roomId);
  }

  protected openSmartSchedule(): void {
    this.isNavigatingToSmartSchedule.set(true);
    void this.navigation.openSmartSchedule(this.roomId).finally(() => this.isNavigatingToSmartSchedule.set(false));
  }

  protected onTerminationDurationSliderInteraction(isInteracting: boolean): void {
    this.isInteracting.set(isInteracting);
    if (isInteracting) this.refresher.deactivate();
  }

  /** Sends what is on screen: a change that still waits goes along. */
  protected onTerminationUpdate(chosen: TerminationCountdown): void {
    const setting = this.acRooms.takeSettings();
    if (!setting) return;
    const termination = chosenTermination(chosen);
    this.rooms.updateOverlay(this.roomId, { setting, termination });
    void this.terminations.storeOverlayTermination(this.roomId, termination);
  }

  /** A choice that was never released must not stay on screen. */
  protected closeDurationOverlay(): void {
    this.displayDurationOverlay.set(false);
    const room = this.room();
    if (room) this.terminationTime.init(countdownInput(room));
    if (!this.acRooms.isLoading()) this.refresher.activate();
  }

  private show(room: AcRoom): void {
    if (room.link.state === 'ONLINE') this.temperatureInput.setupTemperatureValuesForFrim(room, room.setting);
    this.terminationTime.init(countdownInput(room));
  }
}
