/*
 * Handles closing for room schedules that were opened from the settings list.
 */
import { Component } from '@angular/core';
import { NavigationExtras, RouterOutlet } from '@angular/router';
import { StackEntry } from '../../host/navigation/stack-state';
import { LastWeekPlace } from '../last-week-place.service';
import { pathAbove } from '../../host/navigation/redirect';
import { SmartScheduleLifecycleComponent } from '../smart-schedule-lifecycle.component';

/**
 * Details may stand anywhere in the path, so the editors below it count as room pages too;
 * onboarding must come last.
 */
const isRoomPage = ([[path]]: StackEntry): boolean => /\/details|\/onboarding$/.test(String(path));

/** Opens the pages of a room over the list of rooms, and closes back to the list wherever that is mounted. */
@Component({
  selector: 'app-smart-schedule-settings-lifecycle',
  imports: [RouterOutlet],
  providers: [LastWeekPlace],
  template: '<ng-template><router-outlet /></ng-template>',
})
export class SmartScheduleSettingsLifecycleComponent extends SmartScheduleLifecycleComponent {
  /**
   * This route adds no segment of its own, so its full address is the list's. The extras matter
   * only when there is nothing to pop.
   */
  override onPanelCollapseRequest(extras?: NavigationExtras): void {
    const list = pathAbove(this.route.snapshot, 0);
    if (this.stackRouter.active() && this.stackRouter.canPop()) void this.stackRouter.popRouteWhile(isRoomPage);
    else void this.stackRouter.replaceRouteIfActive([list], extras);
  }
}
