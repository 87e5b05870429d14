/*
 * Renders one schedule card for each weekday and connects the cards to the tariff that the service
 * holds. Blocks come in through the input, while pastes are written to the service and edits open
 * the block editor's route. The service also carries the last edited day and block from one
 * instance of this component to the next: the constructor takes them over, resets them, and then
 * reveals and briefly highlights that block.
 */
import { Component, DestroyRef, afterNextRender, inject, input, signal, viewChildren } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { WEEKDAYS } from '../../base/time/day-time-helpers';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { DayClipboard, ScheduleCardComponent, ScheduleCopyBtnService, UiSchedule, Weekday } from '../../schedules';
import { ElectricityTariffService } from './electricity-tariff.service';

const HIGHLIGHT_MS = 3000;

/** The seven days of a time-of-use tariff. Nothing that happens here is sent. */
@Component({
  selector: 'app-price-week',
  imports: [ScheduleCardComponent],
  providers: [ScheduleCopyBtnService],
  template: `
    @for (weekday of weekdays; track weekday) {
      <app-schedule-card
        scheduleVariant="PRICE"
        automaticallyResetPastedStatus
        [id]="weekday"
        [weekday]="weekday"
        [uiScheduleBlocks]="uiSchedule()[weekday]"
        [highlightedBlockId]="weekday === lastEditedDay ? lastEditedBlockId() : null"
        [isPasteDisabled]="service.isLoading()"
        (editTimeBlock)="openEditor(weekday, $event)"
        (addTimeBlock)="openEditor(weekday, '-1')"
        (copy)="clipboard.copy(weekday)"
        (paste)="paste(weekday)"
      />
    }
  `,
  styles: `
    :host {
      --color-background-secondary-lvl-1: var(--color-background-secondary-lvl-0);

      display: flex;
      flex-direction: column;
      gap: 10px;
    }
  `,
})
export class PriceWeekComponent {
  protected readonly service = inject(ElectricityTariffService);
  private readonly stackRouter = inject(StackRouter);
  private readonly route = inject(ActivatedRoute);
  private readonly cards = viewChildren(ScheduleCardComponent);

  readonly uiSchedule = input.required<UiSchedule>();

  protected readonly weekdays = WEEKDAYS;
  protected readonly clipboard = new DayClipboard<Weekday>();
  /**
   * Copied before the constructor resets the service, so the template still knows which card holds
   * the highlight.
   */
  protected readonly lastEditedDay = this.service.lastEditedDay;
  protected readonly lastEditedBlockId = signal<string | undefined>(undefined);

  constructor() {
    const { lastEditedDay: day, lastEditBlock } = this.service;
    if (!day) return;
    this.service.setEditedDayAndBlock();
    // The required input cannot be read in the constructor and the cards do not exist yet, so both
    // wait for the first render.
    afterNextRender(() => {
      // Blocks are matched by start. Without a match the id is undefined, and the day's card is
      // still told to reveal.
      const id = this.uiSchedule()[day].find(({ start }) => start === lastEditBlock?.start)?.id;
      this.lastEditedBlockId.set(id);
      // Picking the card by index works because the template renders the cards in the order of
      // WEEKDAYS.
      this.cards()[WEEKDAYS.indexOf(day)].reveal(id);
    });
    const timer = setTimeout(() => this.lastEditedBlockId.set(undefined), HIGHLIGHT_MS);
    inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  }

  protected paste(weekday: Weekday): void {
    void this.clipboard.paste((copied) => {
      // The clipboard was given a day, not its blocks, so the blocks are those which that day has
      // at the time of pasting.
      const schedule = this.service.editedTariff()?.schedule;
      if (schedule) this.service.updateTariffScheduleState(weekday, schedule[copied]);
      return [!!schedule];
    });
  }

  protected openEditor(weekday: Weekday, position: string): void {
    if (this.service.isLoading()) return;
    // Noted before the navigation, for the constructor of the instance that is built on the way
    // back.
    this.service.setEditedDayAndBlock(weekday);
    void this.stackRouter.pushRouteIfActive(['edit', weekday, position], { relativeTo: this.route });
  }
}
