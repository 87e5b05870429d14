import { Injectable, inject } from '@angular/core';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { NavigationService } from '../../host/navigation/navigation.service';
import { StackRouter } from '../../host/navigation/stack-router.service';

/** The ways from a room's panel to its schedule and its report. */
@Injectable({ providedIn: 'root' })
export class RoomNavigation {
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly navigation = inject(NavigationService);
  private readonly webView = inject(WebViewService);
  private readonly compatibility = inject(CompatibilityService);

  /** False when the schedule could not be loaded and the panel stays. */
  openSmartSchedule(roomId: number): Promise<boolean> {
    return this.stackRouter.pushRouteIfActive([this.paths.homeZoneSmartSchedulePath(roomId)]);
  }

  openClimateReport(roomId: number): void {
    if (this.hostShowsReport()) this.navigation.goTo.climateReportLegacy(roomId);
    else void this.stackRouter.pushRouteIfActive([this.paths.homeZoneClimateReportPath(roomId)]);
  }

  /** Older hosts cannot turn the screen and have a report of their own. */
  private hostShowsReport(): boolean {
    return this.webView.isWebView && !this.compatibility.supportsOrientationChange();
  }
}
