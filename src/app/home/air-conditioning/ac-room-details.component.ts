/*
 * Holds the panel of one room together. It provides its own AcRoomService, TemperatureInputService
 * and TerminationTimeService, so the parts inside the panel share these instances and they are
 * destroyed with it. Data arrives in steps: the stored room gives the name, the record gives the
 * content, and the live room colours the background. Loading is started once the expand animation
 * is done.
 */
import { Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { take } from 'rxjs';
import { flagWhile } from '../../base/flag-while';
import { IS_WEBVIEW } from '../../base/is-webview';
import { DraggableScrollDirective } from '../../ui-kit/behaviours/draggable-scroll.directive';
import { RoomColorService } from '../../ui-kit/colors/room-color.service';
import { panelTitle } from '../../ui-kit/panel/page-title.service';
import { PanelAnimationService } from '../../ui-kit/panel/panel-animation.service';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { PanelStateService } from '../../ui-kit/panel/panel-state.service';
import { TerminationDurationOverlayComponent } from '../manual-control/termination-duration-overlay.component';
import { TerminationTimeService } from '../manual-control/termination-time.service';
import { ControlPanelFrameComponent } from '../room-control/control-panel-frame.component';
import { sliderHaptics } from '../room-control/slider-haptics';
import { TemperatureInputService } from '../room-control/temperature-input.service';
import { NextChangeComponent } from '../room-panel/next-change.component';
import { RoomNavigation } from '../room-panel/room-navigation.service';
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
    DraggableScrollDirective,
    NextChangeComponent,
    PanelHeaderComponent,
    TerminationDurationOverlayComponent,
  ],
  providers: [AcRoomService, TemperatureInputService, TerminationTimeService],
  templateUrl: './ac-room-details.component.html',
  styleUrl: './ac-room-details.component.css',
})
export class AcRoomDetailsComponent {
  /**
   * Comes from this component's own providers; the action button, pill and state components inject
   * the same instance.
   */
  protected readonly acRooms = inject(AcRoomService);
  private readonly colorService = inject(RoomColorService);
  private readonly panels = inject(PanelStateService);
  protected readonly navigation = inject(RoomNavigation);
  protected readonly isWebView = inject(IS_WEBVIEW);

  /** Nothing before the room and what it can do are known. */
  protected readonly shown = computed(() => {
    const room = this.acRooms.record();
    // Undefined passes through both steps: without a record there is no state, and an online room
    // with closed windows and no mode has none either. A cooling room gives state 'COOL' and
    // roomUiState 'MANUAL_CONTROL'.
    const state = room && acRoomUiState(room);
    return state && { room, state, roomUiState: toRoomUiState(state) };
  });
  /** Known before the room's capabilities are. */
  protected readonly name = computed(() => this.acRooms.storedRoom()?.name ?? '');
  /** The background follows the slider while it moves. */
  protected readonly colors = computed(() => {
    // Uses live() where the content uses record(), because the colour has to change during a drag
    // and not after it.
    const room = this.acRooms.live();
    return room && this.colorService.panelColors(room);
  });

  /** The sheet closes with the manual control for which it was opened. */
  protected readonly displayDurationOverlay = flagWhile(() => !!this.acRooms.record()?.overlay);

  constructor() {
    // The signal itself is passed, not its value, since the name may still be empty at this point.
    panelTitle(this.name);
    // Waiting keeps the work of loading out of the animation. take(1) makes it a single load, and
    // a panel destroyed before the animation ends does not load at all. takeUntilDestroyed()
    // without an argument needs the injection context, so this has to stay in the constructor.
    inject(PanelAnimationService)
      .getExpandAnimationDone()
      .pipe(take(1), takeUntilDestroyed())
      .subscribe(() => this.acRooms.load());
    sliderHaptics({ offIsImpact: true });
  }

  protected close(): void {
    // Asks for the collapse through the shared panel state; the component does not remove itself.
    this.panels.publishPanelCollapseRequest();
  }
}
