/*
 * Shows the hot water's week, lets days be copied and pasted, and opens the block editor. The data
 * lives in the state service; the page itself holds the chosen view and the clipboard. When it is
 * created it works out where the user was last, from the last edited block or else the remembered
 * weekday, and reveals that card after rendering.
 */
import { Component, afterNextRender, computed, inject, signal, viewChildren } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { WEEKDAYS } from '../../base/time/day-time-helpers';
import { Weekday, cardOf, dayTypeOf } from '../../core/schedules/day-types';
import { ScheduleBlock } from '../../core/schedules/schedule';
import { injectLeave } from '../../host/navigation/leave';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { PageContentComponent } from '../../ui-kit/pages/page-content.component';
import { PanelBodyComponent } from '../../ui-kit/panel/panel-body.component';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { PanelComponent } from '../../ui-kit/panel/panel.component';
import { LastWeekPlace, WeekPlace } from '../last-week-place.service';
import { HomeAwayTabsComponent, ScheduleView } from '../widgets/home-away-tabs.component';
import { ScheduleCardComponent } from '../widgets/schedule-card.component';
import { DayClipboard, ScheduleCopyBtnService } from '../widgets/schedule-copy-btn.service';
import { SmartScheduleDhwAwaySettingsComponent } from './smart-schedule-dhw-away-settings.component';
import { SmartScheduleDhwStateService } from './smart-schedule-dhw-state.service';

/** The week of the hot water of a Lumo home, and its away setting. */
@Component({
  selector: 'app-smart-schedule-dhw',
  imports: [
    HomeAwayTabsComponent,
    PageContentComponent,
    PanelBodyComponent,
    PanelComponent,
    PanelHeaderComponent,
    ScheduleCardComponent,
    SmartScheduleDhwAwaySettingsComponent,
  ],
  providers: [ScheduleCopyBtnService],
  templateUrl: './smart-schedule-dhw-page.component.html',
  styleUrl: '../week-page.css',
})
export class SmartScheduleDhwPageComponent {
  protected readonly state = inject(SmartScheduleDhwStateService);
  private readonly stackRouter = inject(StackRouter);
  private readonly route = inject(ActivatedRoute);
  private readonly lastPlace = inject(LastWeekPlace);
  private readonly cards = viewChildren(ScheduleCardComponent);
  /**
   * Belongs to this instance of the page, so copied blocks do not carry over to a newly created
   * one.
   */
  private readonly clipboard = new DayClipboard<ScheduleBlock[]>();

  protected readonly View = ScheduleView;
  protected readonly weekdays = WEEKDAYS;
  protected readonly goBack = injectLeave();
  protected readonly view = signal(ScheduleView.Schedule);
  protected readonly uiSchedule = toSignal(this.state.uiSchedule$);
  protected readonly isBusy = toSignal(this.state.isBusy$, { requireSync: true });
  /**
   * Finds the block by its start, because its id may have changed on saving. A block left at 06:00
   * is looked up on its day's card by "06:00"; if none starts then, or the week is not loaded, the
   * id is undefined and the weekday alone remains.
   */
  protected readonly lastOpened = computed((): WeekPlace | undefined => {
    const block = this.state.lastOpenScheduleBlock();
    if (!block) return undefined;
    const weekday = cardOf(block.dayType);
    return { weekday, id: this.uiSchedule()?.[weekday].find(({ start }) => start === block.start)?.id };
  });

  constructor() {
    // The remembered place is taken in every case, also when the last edited block then wins over
    // it. Both are read now, so later changes to the state do not move the target.
    const opened = this.lastPlace.take();
    const place = this.lastOpened() ?? opened;
    // The cards exist only once the view has rendered. If there is no place or no matching card,
    // nothing is revealed.
    afterNextRender(() =>
      this.cards()
        .find((card) => card.weekday() === place?.weekday)
        ?.reveal(place?.id),
    );
  }

  /**
   * Copies the blocks as the state holds them, not the ones converted for display, since they are
   * written back on pasting.
   */
  protected copy(weekday: Weekday): void {
    this.clipboard.copy(this.state.blocksOf(dayTypeOf(weekday)));
  }

  /**
   * The blocks still carry the day they were copied from; the state service puts them under the
   * target day.
   */
  protected paste(weekday: Weekday): void {
    void this.clipboard.paste((blocks) => this.state.pasteScheduleToDay(blocks, weekday));
  }

  /**
   * Remembers just the weekday, so the page can return to that card even when no block was saved.
   * With an id the route is edit and the id, otherwise add and the weekday, for example
   * add/monday; the block editor reads these as its inputs.
   */
  protected openEditor(weekday: Weekday, id?: string): void {
    this.lastPlace.remember({ weekday });
    void this.stackRouter.pushRouteIfActive(id ? ['edit', id] : ['add', weekday], { relativeTo: this.route });
  }
}
