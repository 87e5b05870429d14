import {
  Component,
  DestroyRef,
  afterNextRender,
  computed,
  effect,
  inject,
  signal,
  untracked,
  viewChildren,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { RoomFacade } from '../../core/rooms/room.facade';
import {
  SCHEDULE_DAY_TYPES,
  Weekday,
  cardOf,
  dayTypeOf,
  dayTypesOf,
  shownWeekdays,
} from '../../core/schedules/day-types';
import { ScheduleBlock, ScheduleDayType } from '../../core/schedules/schedule';
import { ScheduleDisplayData, SmartScheduleFacade } from '../../core/schedules/smart-schedule.facade';
import { injectLeave } from '../../host/navigation/leave';
import { onNavigationStart } from '../../host/navigation/on-navigation-start';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { NotificationMessageSubtitleComponent } from '../../ui-kit/notices/notification-message-slots';
import { NotificationMessageType } from '../../ui-kit/notices/notification-message-type';
import { NotificationMessageComponent } from '../../ui-kit/notices/notification-message.component';
import { PageContentComponent } from '../../ui-kit/pages/page-content.component';
import { BottomOverlayComponent } from '../../ui-kit/panel/bottom-overlay.component';
import { panelTitle } from '../../ui-kit/panel/page-title.service';
import { PanelBodyComponent } from '../../ui-kit/panel/panel-body.component';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { PanelComponent } from '../../ui-kit/panel/panel.component';
import { AwayDraft } from '../away/away-draft.service';
import { RoomAwaySettingsComponent } from '../away/room-away-settings.component';
import { LastWeekPlace, WeekPlace } from '../last-week-place.service';
import { HomeAwayTabsComponent, ScheduleView } from '../widgets/home-away-tabs.component';
import { ScheduleCardComponent } from '../widgets/schedule-card.component';
import { DayClipboard, ScheduleCopyBtnService } from '../widgets/schedule-copy-btn.service';
import { ScheduleDayTypeSelectionComponent } from '../widgets/schedule-day-type-selection.component';
import { ScheduleDaysComponent } from '../widgets/schedule-days.component';
import { SheetChoice } from '../widgets/sheet-choice';
import { CopyScheduleToRoomComponent } from './copy-schedule-to-room.component';
import { EarlyStartSettingComponent } from './early-start-setting.component';

const HIGHLIGHT_MS = 3000;

/** The week of one room, and what the room does while nobody is at home. */
@Component({
  selector: 'app-smart-schedule-details',
  imports: [
    BottomOverlayComponent,
    CopyScheduleToRoomComponent,
    EarlyStartSettingComponent,
    HomeAwayTabsComponent,
    NotificationMessageComponent,
    NotificationMessageSubtitleComponent,
    PageContentComponent,
    PanelBodyComponent,
    PanelComponent,
    PanelHeaderComponent,
    RoomAwaySettingsComponent,
    ScheduleCardComponent,
    ScheduleDayTypeSelectionComponent,
    ScheduleDaysComponent,
  ],
  providers: [AwayDraft, ScheduleCopyBtnService],
  templateUrl: './smart-schedule-details.component.html',
  styleUrl: '../week-page.css',
})
export class SmartScheduleDetailsComponent {
  protected readonly facade = inject(SmartScheduleFacade);
  private readonly route = inject(ActivatedRoute);
  private readonly stackRouter = inject(StackRouter);
  private readonly lastPlace = inject(LastWeekPlace);
  private readonly cards = viewChildren(ScheduleCardComponent);
  private readonly rooms = toSignal(inject(RoomFacade).rooms$, { initialValue: [] });
  private readonly timetables = toSignal(this.facade.availableSchedules$);
  private readonly scheduleInClipboard = new DayClipboard<ScheduleBlock[]>();

  protected readonly View = ScheduleView;
  protected readonly error = NotificationMessageType.Error;
  protected readonly goBack = injectLeave();
  protected readonly data = toSignal(this.facade.scheduleDisplayData$);
  protected readonly isLoading = toSignal(this.facade.isLoading$, { requireSync: true });
  protected readonly isUpdating = toSignal(this.facade.isUpdating$, { requireSync: true });
  protected readonly activeTab = signal(
    this.route.snapshot.fragment === 'away' ? ScheduleView.AwaySettings : ScheduleView.Schedule,
  );
  protected readonly highlightedBlockId = signal<string | null | undefined>(null);

  protected readonly earlyStartSheet = new SheetChoice<boolean>();
  protected readonly dayTypeSheet = new SheetChoice<ScheduleDayType>();
  protected readonly showCopyScheduleToRoomOverlay = signal(false);
  protected readonly isCovered = computed(
    () => this.earlyStartSheet.isOpen() || this.dayTypeSheet.isOpen() || this.showCopyScheduleToRoomOverlay(),
  );

  private readonly roomId = computed(() => this.data()?.room.id);
  private readonly scheduleDayType = computed(() => this.data()?.schedule.type);
  protected readonly relevantWeekDays = computed(() => shownWeekdays(this.scheduleDayType()));
  protected readonly availableDayTypes = computed(() => this.timetables()?.map(({ type }) => type) ?? []);
  /** After a switch of the timetable the blocks are those of the old one, until its own have loaded. */
  protected readonly hasBlocks = computed(() => {
    const schedule = this.data()?.schedule;
    return !!schedule?.blocks.every(({ dayType }) => dayTypesOf(schedule.type).includes(dayType));
  });
  protected readonly isOffline = computed(
    () => this.rooms().find(({ id }) => id === this.roomId())?.link.state === 'OFFLINE',
  );
  /** The right buttons of the header, from the edge inwards. Only classic heating rooms have early start. */
  protected readonly buttons = computed(() => {
    const data = this.data();
    const hasEarlyStart = data?.room.type === 'HEATING' && data.earlyStartEnabled !== undefined;
    return [
      ...(hasEarlyStart ? (['SETTINGS'] as const) : []),
      ...(data?.otherRooms.length ? (['COPY_SCHEDULE'] as const) : []),
    ];
  });

  constructor() {
    panelTitle(() => this.data()?.room.name);
    // A copied day belongs to one timetable of one room.
    effect(() => {
      this.roomId();
      this.scheduleDayType();
      untracked(() => this.scheduleInClipboard.clear());
    });

    // The back button of the phone or of the browser closes an open sheet together with the page.
    onNavigationStart(() => this.closeSheets());

    const saved = this.determineLastUpdatedBlock();
    const opened = this.lastPlace.take();
    const place = saved ?? opened;
    afterNextRender(() =>
      this.cards()
        .find((card) => card.weekday() === place?.weekday)
        ?.reveal(place?.id),
    );
    if (saved) {
      this.highlightedBlockId.set(saved.id);
      const timer = setTimeout(() => this.highlightedBlockId.set(null), HIGHLIGHT_MS);
      inject(DestroyRef).onDestroy(() => clearTimeout(timer));
    }
  }

  /** While a change is under way a sheet would show the old value, or copy the old week. */
  protected openSheet(sheet: 'SETTINGS' | 'DAY_TYPE' | 'COPY_SCHEDULE' | undefined): void {
    if (this.isUpdating()) return;
    if (sheet === 'SETTINGS') this.earlyStartSheet.open();
    else if (sheet === 'DAY_TYPE') this.dayTypeSheet.open();
    else this.showCopyScheduleToRoomOverlay.set(true);
  }

  protected copyToClipboard({ schedule }: ScheduleDisplayData, weekday: Weekday): void {
    this.scheduleInClipboard.copy(
      schedule.blocks.filter(({ dayType }) => dayType === dayTypeOf(weekday, schedule.type)),
    );
  }

  protected pasteFromClipboard(weekday: Weekday): void {
    void this.scheduleInClipboard.paste((blocks) => this.facade.pasteScheduleToDay(blocks, weekday));
  }

  protected onAddTimeBlock(weekday: Weekday): void {
    this.openEditor({ weekday }, ['add', dayTypeOf(weekday, this.scheduleDayType())]);
  }

  protected onEditTimeBlock(weekday: Weekday, id: string): void {
    this.openEditor({ weekday, id }, ['edit', id]);
  }

  protected saveSelectedSchedule({ room, schedule }: ScheduleDisplayData): void {
    const type = this.dayTypeSheet.close(schedule.type);
    if (type) this.facade.updateActiveSchedule(room.id, SCHEDULE_DAY_TYPES.indexOf(type));
  }

  protected saveEarlyStartSetting({ room, earlyStartEnabled }: ScheduleDisplayData): void {
    const isEnabled = this.earlyStartSheet.close(earlyStartEnabled);
    if (isEnabled !== null) this.facade.updateEarlyStart(room.id, isEnabled);
  }

  private closeSheets(): void {
    const data = this.data();
    if (!data) return;
    this.saveSelectedSchedule(data);
    this.saveEarlyStartSetting(data);
    this.showCopyScheduleToRoomOverlay.set(false);
  }

  /** While a change is under way the week on the screen may not be the one that an editor would change. */
  private openEditor(place: WeekPlace, commands: string[]): void {
    if (this.isUpdating()) return;
    this.lastPlace.remember(place);
    void this.stackRouter.pushRouteIfActive(commands, { relativeTo: this.route });
  }

  private determineLastUpdatedBlock(): WeekPlace | undefined {
    const block = this.facade.lastUpdatedBlock;
    this.facade.lastUpdatedBlock = null;
    if (!block) return undefined;
    const weekday = cardOf(block.dayType);
    return { weekday, id: this.data()?.uiSchedule[weekday].find(({ start }) => start === block.start)?.id };
  }
}
