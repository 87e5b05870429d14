import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { filter } from 'rxjs';
import { leafOf } from '../base/paths';
import { injectClockTicks } from '../base/time/clock-ticks';
import { watchSubject } from '../core/http/watch-subject';
import { SmartScheduleFacade } from '../core/schedules/smart-schedule.facade';
import { PanelLifecycleBase } from '../ui-kit/panel/panel-lifecycle-base';
import { LastWeekPlace } from './last-week-place.service';

const REFRESH_MS = 30_000;

/** Opens the panel of a schedule's pages. It takes the place of another panel, so it does not grow out of a tile. */
@Component({
  selector: 'app-smart-schedule-lifecycle',
  imports: [RouterOutlet],
  providers: [LastWeekPlace],
  template: '<ng-template><router-outlet /></ng-template>',
})
export class SmartScheduleLifecycleComponent extends PanelLifecycleBase {
  override readonly animateOnOpen = 'never';

  constructor() {
    super();
    const schedules = inject(SmartScheduleFacade);
    const refresh = async (): Promise<boolean> => {
      // The week of the hot water is none of a room, and the facade still holds the room that was opened before.
      const isStillThere = !leafOf(this.route.snapshot).paramMap.has('zoneId') || (await schedules.refresh());
      if (!isStillThere) this.onPanelCollapseRequest();
      return isStillThere;
    };
    watchSubject(refresh);
    // A change is made to the week that the page knows, so that has to be the present one.
    injectClockTicks(REFRESH_MS)
      .pipe(
        filter(() => !document.hidden),
        takeUntilDestroyed(),
      )
      .subscribe(() => void refresh());
  }
}
