/*
 * Joins the parts of a room's panel around one RoomDraft. The draft and the two services for
 * temperature and termination are provided here, so each panel has its own and the components
 * inside it share them. The draft's record gives the UI state, and that state decides when offline
 * devices are loaded.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { flagWhile } from '../../base/flag-while';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { RoomColorService } from '../../ui-kit/colors/room-color.service';
import { panelTitle } from '../../ui-kit/panel/page-title.service';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { TerminationDurationOverlayComponent } from '../manual-control/termination-duration-overlay.component';
import { TerminationTimeService } from '../manual-control/termination-time.service';
import { ControlPanelFrameComponent } from '../room-control/control-panel-frame.component';
import { RoomDraft } from '../room-control/room-draft';
import { sliderHaptics } from '../room-control/slider-haptics';
import { TemperatureInputService } from '../room-control/temperature-input.service';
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
  providers: [RoomDraft, TemperatureInputService, TerminationTimeService],
  templateUrl: './room-details.component.html',
  styleUrl: './room-details.component.css',
})
export class RoomDetailsComponent {
  private readonly colorService = inject(RoomColorService);
  protected readonly webView = inject(WebViewService);
  protected readonly navigation = inject(RoomNavigation);
  protected readonly draft = inject(RoomDraft);
  /**
   * Read once, not followed: another room gets another instance of this component from the
   * lifecycle component.
   */
  protected readonly roomId = this.draft.roomId;

  protected readonly currentRoomState = this.draft.record;
  /**
   * Undefined as long as the draft has no record, so whoever reads it has to cope with a missing
   * state.
   */
  protected readonly roomUiState = computed(() => {
    const room = this.currentRoomState();
    return room && roomUiState(room);
  });
  /**
   * Follows live() and not the record that feeds the UI state, and is likewise undefined without a
   * room.
   */
  protected readonly colors = computed(() => {
    const room = this.draft.live();
    return room && this.colorService.panelColors(room);
  });

  /** The sheet closes with the manual control for which it was opened. */
  protected readonly openDurationOverlay = flagWhile(() => !!this.currentRoomState()?.overlay);
  /**
   * Has to stand below roomId and roomUiState, since fields are initialised from top to bottom and
   * both are handed over here. It also calls inject, which works in a field initialiser but not in
   * a later event handler.
   */
  protected readonly offline = injectOfflineDevices(this.roomId, this.roomUiState);

  constructor() {
    const analytics = inject(AnalyticsService);
    panelTitle(() => this.currentRoomState()?.name);
    // Depends on stored() alone, so it runs when the stored room changes, not with changes that
    // stay in the draft.
    effect(() => {
      if (!this.draft.stored()?.openWindow) return;
      // Keeps signals that might be read while tracking out of the effect's dependencies;
      // otherwise a change in one of them would send the event again.
      untracked(() => analytics.trackEvent('shown', 'roomDetails', { event_value: 'openWindowDetected' }));
    });
    sliderHaptics({ offIsImpact: true });
  }
}
