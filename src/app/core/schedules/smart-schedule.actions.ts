/*
 * Lists the events around the schedule of a room: what pages ask for, and what the effects report
 * when a request has ended. Answers that change the schedule in the store carry the room's id, so
 * a late one can be told from the schedule held by then. Failures carry nothing and share one
 * event for loads and one for changes.
 */
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { ScheduleCreationInput } from './schedule.service';
import { AwayConfiguration, BlockDayType, RoomScheduleData, ScheduleBlock, SmartScheduleSetup } from './schedule';

/**
 * The creators take their names from these texts: 'Load Failed' becomes loadFailed, so a new text
 * also renames the creator.
 */
export const SmartScheduleActions = createActionGroup({
  source: 'Smart Schedule',
  events: {
    'Load Schedule Data for Room': props<{ roomId: number }>(),
    'Schedule Data for Room Loaded': props<RoomScheduleData>(),
    'Load Failed': emptyProps(),
    'Load Active Schedule Blocks': props<{ roomId: number; scheduleId: number }>(),
    'Active Schedule Blocks Loaded': props<{ roomId: number; activeScheduleBlocks: ScheduleBlock[] }>(),
    'Update Active Schedule': props<{ roomId: number; scheduleId: number }>(),
    'Active Schedule Updated': props<{ roomId: number; activeScheduleId: number }>(),
    'Update Active Schedule Blocks': props<{
      roomId: number;
      activeScheduleId: number | null;
      dayType: BlockDayType;
      /**
       * Replaces the whole day without reading the stored one first.
       */
      blocks: ScheduleBlock[];
    }>(),
    'Change Active Schedule Day': props<{
      roomId: number;
      activeScheduleId: number | null;
      /**
       * Describes the edit, not its result, because it is applied to the day that is stored by
       * then.
       */
      change: ScheduleCreationInput;
    }>(),
    'Active Schedule Blocks Updated': props<{ roomId: number; activeScheduleBlocks: ScheduleBlock[] }>(),
    'Add Active Schedule Block': props<{
      roomId: number;
      activeScheduleId: number | null;
      block: ScheduleBlock;
      /**
       * The day as the editor saw it.
       */
      existingBlocks: ScheduleBlock[];
    }>(),
    'Update Away Configuration': props<{
      roomId: number;
      awayConfiguration: AwayConfiguration;
      /**
       * Just the edited fields, laid over the stored configuration.
       */
      changes: Partial<AwayConfiguration>;
    }>(),
    'Away Configuration Updated': props<{ roomId: number; awayConfiguration: AwayConfiguration }>(),
    'Copy Schedules to Rooms': props<{ roomIdFrom: number; roomIdListTo: number[] }>(),
    'Schedules Copied to Rooms': emptyProps(),
    'Update Early Start': props<{ roomId: number; earlyStartEnabled: boolean }>(),
    'Early Start Updated': props<{ roomId: number; earlyStartEnabled: boolean }>(),
    'Update Failed': emptyProps(),
    'Save Onboarding Setup Data': props<{ zoneId: number; setup: SmartScheduleSetup }>(),
    'Skip Onboarding Setup': props<{ zoneId: number }>(),
    'Setup Saved': emptyProps(),
    'Setup Skipped': emptyProps(),
  },
});
