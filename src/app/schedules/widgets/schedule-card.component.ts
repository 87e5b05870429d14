/*
 * Shows a day that can be folded open and reports edits, additions, copying and pasting to the
 * page as outputs, without changing the blocks itself. A click outside the buttons and blocks
 * toggles the card. The page can also call reveal(), which opens the card first and moves focus
 * and scroll position a moment later, through a timer that is stopped on destroy.
 */
import {
  Component,
  DestroyRef,
  ElementRef,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { Weekday } from '../../core/schedules/day-types';
import { UiScheduleBlock } from '../../core/schedules/display-blocks';
import { ScheduleDayType } from '../../core/schedules/schedule';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { prefersLessMotion } from '../../ui-kit/floating/play-animation';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { ExpandableCardComponent } from '../../ui-kit/lists/expandable-card.component';
import { ScheduleBlockType, isAcBlockContent } from './block-content';
import { ScheduleBlocksComponent } from './schedule-blocks.component';
import { ScheduleCopyBtnComponent } from './schedule-copy-btn.component';
import { SchedulePasteBtnComponent } from './schedule-paste-btn.component';
import { i18nWeekday } from './schedule-texts';
import { ScheduleTimeBlockCardComponent } from './schedule-time-block-card.component';

export type ScheduleVariant = 'HEATING' | 'HOT_WATER' | 'PRICE';

/**
 * PRICE is left out on purpose of the type: its blocks have no block type, and cardText words them
 * by their content.
 */
const BLOCK_TYPES: Partial<Record<ScheduleVariant, ScheduleBlockType>> = { HEATING: 'CUSTOM', HOT_WATER: 'HOT_WATER' };

/** By then the opened card is drawn. */
const SCROLL_DELAY_MS = 50;

/** One day of a week: its bar, and when opened its blocks. */
@Component({
  selector: 'app-schedule-card',
  imports: [
    ButtonComponent,
    ExpandableCardComponent,
    ScheduleBlocksComponent,
    ScheduleCopyBtnComponent,
    SchedulePasteBtnComponent,
    ScheduleTimeBlockCardComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './schedule-card.component.html',
  styleUrl: './schedule-card.component.css',
  host: { role: 'group', '[attr.aria-labelledby]': "'weekday-header-' + weekday()" },
})
export class ScheduleCardComponent {
  /**
   * Also part of the id of the heading that names this group, so two cards of the same weekday on
   * one page would clash.
   */
  readonly weekday = input.required<Weekday>();
  readonly uiScheduleBlocks = input<readonly UiScheduleBlock[]>([]);
  readonly scheduleDayType = input<ScheduleDayType | null>();
  readonly scheduleVariant = input<ScheduleVariant>('HEATING');
  readonly highlightedBlockId = input<string | null>();
  readonly isPasteSaving = input(false, { transform: booleanAttribute });
  readonly isPasteDisabled = input(false, { transform: booleanAttribute });
  readonly automaticallyResetPastedStatus = input(false, { transform: booleanAttribute });

  readonly editTimeBlock = output<string>();
  readonly addTimeBlock = output();
  // eslint-disable-next-line @angular-eslint/no-output-native -- the name that all schedules use
  readonly copy = output();
  // eslint-disable-next-line @angular-eslint/no-output-native -- the name that all schedules use
  readonly paste = output();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly isExpanded = signal(false);
  /**
   * Depends on the grouping too: monday with THREE_DAY reads "Monday - Friday".
   */
  protected readonly title = computed(() => i18nWeekday(this.weekday(), this.scheduleDayType()));
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    // Otherwise a card destroyed within the delay would still try to take the focus and scroll.
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  toggleExpanded(): void {
    this.isExpanded.update((isExpanded) => !isExpanded);
  }

  /** For the way back from an editor: opens the card, scrolls to it and puts the focus on the block, else on the card. */
  reveal(blockId?: string | null): void {
    this.isExpanded.set(true);
    // Of two calls in quick succession only the last one moves the focus.
    clearTimeout(this.timer);
    this.timer = setTimeout(() => {
      // Read when the timer fires, so blocks that were set in the meantime count. An unknown id
      // gives -1, for which the next line finds no card.
      const position = this.uiScheduleBlocks().findIndex(({ id }) => id === blockId);
      // Finds the card by position, which relies on the cards standing in the same order as
      // uiScheduleBlocks.
      const block = this.host.querySelectorAll('app-schedule-time-block-card')[position];
      // Focusing would make the browser jump to the button at once; preventScroll leaves the
      // movement to the next line, which does not scroll if the card is already in view.
      (block ?? this.host).querySelector('button')?.focus({ preventScroll: true });
      this.host.scrollIntoView({ block: 'nearest', behavior: prefersLessMotion() ? 'auto' : 'smooth' });
    }, SCROLL_DELAY_MS);
  }

  protected blockTypeOf({ content }: UiScheduleBlock): ScheduleBlockType | undefined {
    // Air conditioning is recognised by the content and goes before the variant, so such a block
    // is FRIM even in a HEATING schedule.
    return isAcBlockContent(content) ? 'FRIM' : BLOCK_TYPES[this.scheduleVariant()];
  }

  /** The title, the arrow and the bar all open the card. */
  protected onClick({ target }: Event): void {
    // Clicks inside these two areas bubble up to here as well and would fold the card under the
    // user's finger.
    if (!(target as Element).closest('.day-buttons, .blocks')) this.toggleExpanded();
  }
}
