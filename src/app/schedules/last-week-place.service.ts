import { Injectable } from '@angular/core';
import { Weekday } from '../core/schedules/day-types';

export interface WeekPlace {
  weekday: Weekday;
  /** The block's id, missing while a block is being added. */
  id?: string | null;
}

/** Where in a week an editor was opened. The week is drawn anew afterwards, and leads the user back there. */
@Injectable()
export class LastWeekPlace {
  private place?: WeekPlace;

  remember(place: WeekPlace): void {
    this.place = place;
  }

  /** Gives it once. */
  take(): WeekPlace | undefined {
    const { place } = this;
    this.place = undefined;
    return place;
  }
}
