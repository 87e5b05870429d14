/*
 * Reads and writes the hot water week over REST and translates between the blocks of the wire and
 * those of the app. A read fetches every block at once and gives out ids; a write replaces the
 * blocks of one day type and sends no ids.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { RestClient } from '../../core/http/rest-client.service';
import { BlockTimes, endWithinDay, midnightTime } from '../../core/schedules/block-times';
import { BlockDayType, ScheduleBlock } from '../../core/schedules/schedule';
import { setScheduleBlockIds } from '../../core/schedules/schedule-block-ids';
import { Power } from '../../core/zones/zone';

/** The end of the day is "24:00". */
interface WireBlock extends BlockTimes {
  dayType: BlockDayType;
  power: Power;
}

const PATH = ['programmer', 'domesticHotWater', 'schedule'];

/**
 * The wire has a bare power where the app expects a whole setting, so the type is filled in here.
 */
const fromWire = ({ start, end, dayType, power }: WireBlock): ScheduleBlock => ({
  dayType,
  start,
  end: midnightTime(end),
  setting: { type: 'HOT_WATER', power },
});

/** The week of the hot water of a Lumo home. Failures open the error dialog. */
@Injectable({ providedIn: 'root' })
export class SmartScheduleDhwService {
  private readonly rest = inject(RestClient);

  getSmartScheduleDhw(): Observable<ScheduleBlock[]> {
    return this.rest
      .get<{ schedule: WireBlock[] }>('wendoHome', PATH, { dialog: true })
      .pipe(map(({ schedule }) => setScheduleBlockIds(schedule.map(fromWire))));
  }

  /**
   * The day type goes once beside the blocks and is not compared with theirs, so the caller must
   * pass blocks of that day alone.
   */
  updateSmartScheduleDhw(blocks: readonly ScheduleBlock[], dayType: BlockDayType): Observable<unknown> {
    const daySchedule = blocks.map(({ start, end, setting }) => ({
      start,
      end: endWithinDay(end),
      power: setting.power,
    }));
    return this.rest.put('wendoHome', PATH, { dayType, daySchedule }, { dialog: true });
  }
}
