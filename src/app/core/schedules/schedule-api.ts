import { Observable } from 'rxjs';
import { AwayConfiguration, BlockDayType, RoomScheduleData, ScheduleBlock, SmartScheduleSetup } from './schedule';

/**
 * What both product lines offer for the schedule of a room. Operations that the Lumo line does not have end there
 * without a request and without a value.
 */
export interface ScheduleApi {
  loadScheduleDataForRoom(roomId: number): Observable<RoomScheduleData>;
  loadActiveTimetableId(zoneId: number): Observable<number>;
  loadActiveScheduleBlocks(zoneId: number, timetableId: number | null): Observable<ScheduleBlock[]>;
  setActiveTimetable(zoneId: number, timetableId: number): Observable<unknown>;
  /** Gives the stored blocks of that day type. */
  updateBlocks(
    roomId: number,
    timetableId: number | null,
    dayType: BlockDayType,
    blocks: ScheduleBlock[],
  ): Observable<ScheduleBlock[]>;
  loadAwayConfiguration(roomId: number): Observable<AwayConfiguration>;
  updateAwayConfiguration(roomId: number, configuration: AwayConfiguration): Observable<unknown>;
  copySchedulesToRooms(roomId: number, targetRoomIds: number[]): Observable<unknown>;
  updateEarlyStart(zoneId: number, enabled: boolean): Observable<boolean>;
  saveSmartScheduleSetup(zoneId: number, setup: SmartScheduleSetup): Observable<unknown>;
  skipSmartScheduleSetup(zoneId: number): Observable<unknown>;
}
