import { Component, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { flagWhile } from '../../base/flag-while';
import { deepCopy } from '../../base/values';
import { Room } from '../../core/rooms/room';
import { RoomStateRefreshService } from '../../core/rooms/room-state.refresher';
import { RoomFacade } from '../../core/rooms/room.facade';
import { ZoneSetting } from '../../core/zones/zone';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { RoomColorService } from '../../ui-kit/colors/room-color.service';
import { panelTitle } from '../../ui-kit/panel/page-title.service';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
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
import { hasTemperature, settingOf, withSliderValue } from '../room-control/overlay-draft';
import { settledSignal } from '../room-control/settled-signal';
import { sliderHaptics } from '../room-control/slider-haptics';
import { TemperatureInputService, boundariesOf } from '../room-control/temperature-input.service';
import { HeatingStatusComponent } from './heating-status.component';
import { HotWaterStatusComponent } from './hot-water-status.component';
import { NextChangeComponent } from './next-change.component';
import { OfflineDeviceComponent } from './offline-device.component';
import { injectOfflineDevices } from './offline-devices';
import { RoomActionButtonComponent } from './room-action-button.component';
import { RoomNavigation } from './room-navigation.service';
import { RoomPillComponent } from './room-pill.component';
import { roomUiState } from './room-ui-state';

/** The panel of a heating or hot-water room. */
@Component({
  selector: 'app-room-details-v2',
  imports: [
    ControlPanelFrameComponent,
    HeatingStatusComponent,
    HotWaterStatusComponent,
    NextChangeComponent,
    OfflineDeviceComponent,
    PanelHeaderComponent,
    RoomActionButtonComponent,
    RoomPillComponent,
    TerminationDurationOverlayComponent,
  ],
  templateUrl: './room-details.component.html',
  styleUrl: './room-details.component.css',
})
export class RoomDetailsComponent {
  private readonly rooms = inject(RoomFacade);
  private readonly refresher = inject(RoomStateRefreshService);
  private readonly temperatureInput = inject(TemperatureInputService);
  private readonly terminationTime = inject(TerminationTimeService);
  private readonly terminations = inject(OverlayTerminationService);
  private readonly colorService = inject(RoomColorService);
  private readonly analytics = inject(AnalyticsService);
  protected readonly webView = inject(WebViewService);
  protected readonly navigation = inject(RoomNavigation);

  protected readonly roomId = Number(inject(ActivatedRoute).snapshot.paramMap.get('zoneId'));
  private readonly roomEntity = toSignal(this.rooms.getRoomEntityById(this.roomId));
  private readonly isSliding = signal(false);
  private readonly isChoosingDuration = signal(false);
  /** For the schedule. Should that not open, the room's next state frees the panel. */
  private readonly isLeaving = linkedSignal({ source: this.roomEntity, computation: () => false });
  protected readonly isWaiting = signal(false);
  private readonly isSaving = computed(() => this.isWaiting() || !!this.roomEntity()?.updateRequestInFlight);
  private readonly isChanging = computed(() => this.isSliding() || this.isSaving());

  /** Only another record counts as a change: the entity also changes when a request begins. */
  private readonly storedRoom = computed(() => this.roomEntity()?.room);
  private readonly settledRoom = settledSignal(this.storedRoom, this.isChanging);
  protected readonly currentRoomState = heldSignal(this.settledRoom, this.isChoosingDuration);
  private readonly pendingRoomSetting = linkedSignal(() => deepCopy(this.currentRoomState()?.setting));
  private readonly temperature = toSignal(this.temperatureInput.temperature$);

  /** The room with what the slider shows. */
  protected readonly pendingRoomState = computed((): Room | undefined => {
    const room = this.currentRoomState();
    const setting = this.pendingRoomSetting();
    return room && setting && { ...room, setting: this.withSlider(setting) };
  });
  protected readonly roomUiState = computed(() => {
    const room = this.currentRoomState();
    return room && roomUiState(room);
  });

  protected readonly isLoading = computed(() => this.isSaving() || this.isLeaving());
  /** Ends with the manual control that it was opened for. */
  protected readonly openDurationOverlay = flagWhile(() => !!this.currentRoomState()?.overlay);
  protected readonly offline = injectOfflineDevices(this.roomId, this.roomUiState);

  protected readonly colors = computed(() => {
    const room = this.pendingRoomState();
    return room && this.colorService.panelColors(room);
  });

  constructor() {
    panelTitle(() => this.currentRoomState()?.name);
    effect(() => {
      const room = this.currentRoomState();
      if (room) untracked(() => this.show(room));
    });
    this.terminationTime
      .getOnTimeExpired()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.rooms.loadRoom(this.roomId));
    sliderHaptics({ offIsImpact: true });
  }

  protected onTemperatureSliderInteraction(isInteracting: boolean): void {
    this.isSliding.set(isInteracting);
    // Whoever turns the room takes it out of its boost.
    if (isInteracting) this.pendingRoomSetting.update((setting) => setting && { ...setting, isBoost: false });
  }

  protected onTerminationDurationSliderInteraction(isInteracting: boolean): void {
    this.isChoosingDuration.set(isInteracting);
    if (isInteracting) this.refresher.deactivate();
  }

  /** Sends what is on screen: a temperature that was just set goes along, and its own update need not follow. */
  protected onTerminationUpdate(chosen: TerminationCountdown, pill: RoomPillComponent): void {
    const room = this.pendingRoomState();
    if (!room) return;
    const termination = chosenTermination(chosen);
    pill.dropWaitingUpdate();
    this.rooms.updateOverlay(this.roomId, { setting: settingOf(room.setting, hasTemperature(room)), termination });
    void this.terminations.storeOverlayTermination(this.roomId, termination);
  }

  /** A choice that was never released must not stay on screen. */
  protected closeDurationOverlay(): void {
    this.openDurationOverlay.set(false);
    const room = this.currentRoomState();
    if (room) this.terminationTime.init(countdownInput(room));
    if (!this.isLoading()) this.refresher.activate();
  }

  protected openSmartSchedule(): void {
    this.isLeaving.set(true);
    void this.navigation.openSmartSchedule(this.roomId).finally(() => this.isLeaving.set(false));
  }

  private show(room: Room): void {
    const { setting, temperatureScale } = room;
    const isOff = setting.power === 'OFF';
    if (temperatureScale) {
      const boundaries = boundariesOf(temperatureScale);
      const value = setting.temperature?.value ?? boundaries.min;
      this.temperatureInput.setupTemperatureValuesForHeating(boundaries, isOff, value);
    } else {
      this.temperatureInput.setupTemperatureValuesForHotWater(isOff);
    }
    this.terminationTime.init(countdownInput(room));
    if (room.openWindow) this.analytics.trackEvent('shown', 'roomDetails', { event_value: 'openWindowDetected' });
  }

  private withSlider(setting: ZoneSetting): ZoneSetting {
    const current = this.temperature();
    return current ? withSliderValue(setting, current, this.temperatureInput.getOffValue()) : setting;
  }
}
