export { ScheduleBlockError, applyScheduleBlock, tooManyBlocks } from '../core/schedules/apply-schedule-block';
export { type BlockTimes } from '../core/schedules/block-times';
export { findOpenedBlock } from '../core/schedules/find-opened-block';
export { type Weekday, cardOf, dayTypeOf, shownWeekdays } from '../core/schedules/day-types';
export {
  type UiSchedule,
  type UiScheduleBlockContent,
  type UiScheduleBlockContentType,
  byWeekday,
  toDisplayBlocks,
} from '../core/schedules/display-blocks';
export { BlockEditorComponent } from './editor/block-editor.component';
export { NEW_BLOCK_TIMES } from './editor/block-time-rules';
export { decimalCurrency } from './widgets/decimal-currency';
export { ScheduleBlocksComponent } from './widgets/schedule-blocks.component';
export { ScheduleCardComponent } from './widgets/schedule-card.component';
export { ScheduleCopyBtnComponent } from './widgets/schedule-copy-btn.component';
export { DayClipboard, ScheduleCopyBtnService } from './widgets/schedule-copy-btn.service';
export { ScheduleDayTypeSelectionComponent } from './widgets/schedule-day-type-selection.component';
export { ScheduleDaysComponent } from './widgets/schedule-days.component';
export { SchedulePasteBtnComponent } from './widgets/schedule-paste-btn.component';
export { i18nWeekday } from './widgets/schedule-texts';
export { ScheduleTimeBlockCardComponent } from './widgets/schedule-time-block-card.component';
export { SheetChoice } from './widgets/sheet-choice';
