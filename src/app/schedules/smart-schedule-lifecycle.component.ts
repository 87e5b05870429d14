import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { PanelLifecycleBase } from '../ui-kit/panel/panel-lifecycle-base';
import { LastWeekPlace } from './last-week-place.service';

/** Opens the panel of a schedule's pages. It takes the place of another panel, so it does not grow out of a tile. */
@Component({
  selector: 'app-smart-schedule-lifecycle',
  imports: [RouterOutlet],
  providers: [LastWeekPlace],
  template: '<ng-template><router-outlet /></ng-template>',
})
export class SmartScheduleLifecycleComponent extends PanelLifecycleBase {
  override readonly animateOnOpen = 'never';
}
