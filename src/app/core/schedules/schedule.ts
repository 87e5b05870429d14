import { Room } from '../rooms/room';
import { AcMode, AcOptions, Power, ZoneType } from '../zones/zone';

export type ScheduleDayType = 'ONE_DAY' | 'THREE_DAY' | 'SEVEN_DAY';

export type BlockDayType =
  | 'MONDAY_TO_SUNDAY'
  | 'MONDAY_TO_FRIDAY'
  | 'MONDAY'
  | 'TUESDAY'
  | 'WEDNESDAY'
  | 'THURSDAY'
  | 'FRIDAY'
  | 'SATURDAY'
  | 'SUNDAY';

export interface ScheduleSetting extends AcOptions {
  type: ZoneType;
  power: Power;
  /** In the home's unit; none when the block has no temperature. */
  temperature?: number | null;
  mode?: AcMode;
}

/** Times are "HH:mm"; the end of the day is "00:00", too. Fields that are not named here go back as they came. */
export interface ScheduleBlock {
  /** Given by the client, never sent. */
  id?: string;
  dayType: BlockDayType;
  start: string;
  end: string;
  setting: ScheduleSetting;
  /** Classic line: the block holds also while everybody is away. */
  geolocationOverride?: boolean;
}

export interface Timetable {
  /** Null on the Lumo line, which has one schedule of seven days. */
  id: number | null;
  type: ScheduleDayType;
  blocks?: ScheduleBlock[];
}

export interface AwayConfiguration {
  type: 'HEATING' | 'FIXED_SETTING';
  /** In the home's unit. */
  minimumAwayTemperature?: number | null;
  /** "OFF" means that the room is not warmed up before the arrival. */
  preheatingLevel?: string;
  setting?: ScheduleSetting | null;
}

/** Answers of the onboarding, sent as they are. */
export interface SmartScheduleSetup {
  roomType: string;
  weekDayType: string;
  howToHeatOnWorkDays: string;
}

/** The Lumo line tells little more of a room here than its name. */
export type NamedRoom = Pick<Room, 'id' | 'name'> & Partial<Room>;

/** Everything about the schedule of one room. */
export interface RoomScheduleData {
  room: NamedRoom & Pick<Room, 'type'>;
  /** The rooms to which the schedule can be copied. */
  otherRooms: NamedRoom[];
  homeHasAcRooms: boolean;
  activeScheduleId: number | null;
  availableSchedules: Timetable[];
  activeScheduleBlocks: ScheduleBlock[];
  awayConfiguration: AwayConfiguration;
  earlyStartEnabled?: boolean;
}
