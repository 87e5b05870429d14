import { Injectable, inject, signal } from '@angular/core';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { StackRouter } from '../../host/navigation/stack-router.service';

/** The ways from a room's panel to its schedule and its report. */
@Injectable({ providedIn: 'root' })
export class RoomNavigation {
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly goTo = inject(GoToNavigator);
  private readonly webView = inject(WebViewService);
  private readonly compatibility = inject(CompatibilityService);

  readonly isOpeningSchedule = signal(false);

  /** If the schedule cannot be loaded, the panel stays. */
  openSmartSchedule(roomId: number): void {
    this.isOpeningSchedule.set(true);
    void this.stackRouter
      .pushRouteIfActive([this.paths.homeZoneSmartSchedulePath(roomId)])
      .finally(() => this.isOpeningSchedule.set(false));
  }

  openClimateReport(roomId: number): void {
    if (this.hostShowsReport()) this.goTo.climateReportLegacy(roomId);
    else void this.stackRouter.pushRouteIfActive([this.paths.homeZoneClimateReportPath(roomId)]);
  }

  /** Older hosts cannot turn the screen and have a report of their own. */
  private hostShowsReport(): boolean {
    return this.webView.isWebView && !this.compatibility.supportsOrientationChange();
  }
}
