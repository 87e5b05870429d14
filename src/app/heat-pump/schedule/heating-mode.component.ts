/*
 * Switches the heating between guidance by the rooms and by the heat pump's own week. A choice
 * goes to HeatPumpScheduleService, which records it as requested before passing it on, so the
 * active tab moves at once and the other one is locked meanwhile. When the heat pump's data
 * arrives again the request is dropped, and the tab follows the reported mode.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HeatPumpFacade } from '../../core/heat-pump/heat-pump.facade';
import { RoomFacade } from '../../core/rooms/room.facade';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { NotificationMessageSubtitleComponent } from '../../ui-kit/notices/notification-message-slots';
import { NotificationMessageType } from '../../ui-kit/notices/notification-message-type';
import { NotificationMessageComponent } from '../../ui-kit/notices/notification-message.component';
import { SegmentControlItemComponent } from '../../ui-kit/select/segment-control-item.component';
import { SegmentControlComponent } from '../../ui-kit/select/segment-control.component';
import { HeatPumpScheduleService } from './heat-pump-schedule.service';
import { softHyphen } from './soft-hyphen';

/**
 * RoomGuided is 0 and therefore falsy, so compare tabs with === and do not test them for truth.
 */
enum HeatingModeTab {
  RoomGuided,
  HeatPumpGuided,
}

/** Who tells the heat pump when to heat: the rooms, or its own week. */
@Component({
  selector: 'app-heating-mode',
  imports: [
    NotificationMessageComponent,
    NotificationMessageSubtitleComponent,
    SegmentControlComponent,
    SegmentControlItemComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './heating-mode.component.html',
  host: { class: 'settings-section' },
})
export class HeatingModeComponent {
  protected readonly service = inject(HeatPumpScheduleService);

  protected readonly Tab = HeatingModeTab;
  protected readonly info = NotificationMessageType.Info;
  protected readonly heatPumpGuidedLabel = softHyphen($localize`:"--" marks where a word may break:Heat Pump Guided`);
  protected readonly isNevariaSync = toSignal(inject(HeatPumpFacade).isRoomFeedbackModeNevariaSync$);
  private readonly rooms = toSignal(inject(RoomFacade).rooms$);
  /**
   * Stays false until the rooms have arrived, since an undefined list is not an empty one.
   */
  protected readonly hasNoRooms = computed(() => this.rooms()?.length === 0);
  protected readonly activeHeatingModeTab = computed(() => {
    const requested = this.service.requestedScheduleType();
    // A pending request wins over the reported mode: after choosing MANUAL the heat pump's tab is
    // active even while room-guided mode is still reported.
    const isRoomGuided = requested ? requested === 'AUTOMATIC' : this.service.isRoomGuidedModeActive();
    return isRoomGuided ? HeatingModeTab.RoomGuided : HeatingModeTab.HeatPumpGuided;
  });

  /** The active segment stays usable, so that it keeps the keyboard's focus. */
  protected isLocked(tab: HeatingModeTab): boolean {
    return this.service.isProcessing() && tab !== this.activeHeatingModeTab();
  }

  protected choose(tab: HeatingModeTab): void {
    // The service knows only schedule types, and AUTOMATIC is the one that the active tab reads
    // back as room-guided.
    this.service.updateHeatingScheduleType(tab === HeatingModeTab.RoomGuided ? 'AUTOMATIC' : 'MANUAL');
  }
}
