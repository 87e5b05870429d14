import { Location } from '@angular/common';
import { Injectable, inject } from '@angular/core';
import { GuardResult, Params, Router, UrlTree } from '@angular/router';
import { normalizeRouteUrl } from '../../base/paths';
import { hasPageBehind } from '../../host/navigation/leave';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { StackRouter } from '../../host/navigation/stack-router.service';

/** The diagnosis and the guide that follows it. Each name is both a path and a stack context. */
const FLOWS = ['incident-detection', 'self-fix'] as const;
type Flow = (typeof FLOWS)[number];

export const isFlowUrl = (url: string): boolean => FLOWS.some((flow) => url.includes(`/${flow}`));
const isFlow = (context: string | undefined): boolean => FLOWS.some((flow) => flow === context);

/** The ways into and out of the two flows of an incident, with stacks and without. */
@Injectable({ providedIn: 'root' })
export class FlowWays {
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly goTo = inject(GoToNavigator);
  /** The panel from which the flow was opened. None for the home screen itself. */
  private origin?: string;
  private isClosing = false;

  rememberOrigin(): void {
    const path = normalizeRouteUrl(this.router.url);
    this.origin = path.startsWith(`${this.paths.homePath()}/`) && !isFlowUrl(path) ? path : undefined;
  }

  /** For a guard: shows this state in place of the one that was asked for. */
  redirect(context: Flow, state: string, queryParams: Params): UrlTree {
    const path = context === 'self-fix' ? this.paths.selfFixPath(state) : this.paths.incidentDetectionPath(state);
    if (!this.stackRouter.active() || this.stackRouter.isNavigationInProgress())
      return this.router.createUrlTree([path], { queryParams });
    // After a reload the stack still holds the screens of the run before it.
    while (this.stackRouter.canPop() && isFlow(this.stackRouter.getContext())) this.stackRouter.silentPopContext();
    return this.stackRouter.pushInsideGuardAndRedirect([path], { queryParams }, { context });
  }

  back(): void {
    const hasWayBack = this.stackRouter.active() ? this.stackRouter.canPop() : hasPageBehind(this.location);
    void (hasWayBack ? this.stackRouter.popRouteIfActiveOrHistoryBack() : this.close());
  }

  async close(): Promise<void> {
    if (this.isClosing) return;
    this.isClosing = true;
    try {
      if (this.stackRouter.active()) await this.stackRouter.popRouteWhile(([, , meta]) => isFlow(meta?.context));
      else if (this.origin) await this.stackRouter.replaceRouteIfActive([this.origin], { replaceUrl: true });
      else await this.goTo.home({ replaceUrl: true });
    } finally {
      this.isClosing = false;
    }
  }

  /** Refusing a step back in the browser's history would move the history forward again, against the closing. */
  closeFromGuard(): GuardResult {
    if (!this.stackRouter.active()) return this.router.parseUrl(this.origin ?? this.paths.homePath());
    void this.close();
    return false;
  }
}
