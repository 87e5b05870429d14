import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { TokenStorageService } from '../../core/sign-in/token-storage.service';
import { VELINO_AVAILABLE } from '../../core/skills/home-skills';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { StackEntry } from '../../host/navigation/stack-state';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { DeepLinkHandler } from './deep-link-handler';

/** How a link can open its screen. For injection contexts. */
function injectWays() {
  const stackRouter = inject(StackRouter);
  const velinoAvailable$ = inject(VELINO_AVAILABLE);
  const tokens = inject(TokenStorageService);
  return {
    paths: inject(NavigationHelper),
    goTo: inject(GoToNavigator),
    router: inject(Router),
    analytics: inject(AnalyticsService),
    /** Answers once the home is known. */
    isVelinoOffered: () => firstValueFrom(velinoAvailable$),
    /** The last entry is the screen, those before it are where Back leads. Without stacks the router opens the screen. */
    onHomeTab: (entries: readonly StackEntry[]) => stackRouter.setHomeStackAndNavigate(entries),
    /** Without stacks the screen is opened in its own way. */
    onSettingsTab: (entries: readonly StackEntry[], otherwise: () => unknown) =>
      stackRouter.active() ? stackRouter.setSettingsStackAndNavigate(entries) : otherwise(),
    hasHome: () => !!window.isDemoMode || (tokens.hasToken() && !!tokens.getHomeId()),
    hasStacks: stackRouter.active,
  };
}

/** For a link that is not followed. `false` would not do: a navigation gives it when the page stays as it is. */
export const DECLINED = Symbol('declined');

type Ways = ReturnType<typeof injectWays>;

export interface DeepLink {
  pattern: RegExp;
  /** Other links are refused while the user has no home, and the home setup stays open. */
  worksWithoutHome?: true;
  /** Written when the link is taken. */
  log?: string;
  /** Gives `DECLINED` to leave the link to others. What else it gives does not matter. */
  open(ways: Ways, match: readonly string[], log: (text: string) => void): unknown;
}

export const createHandler =
  (name: string, { pattern, worksWithoutHome, log, open }: DeepLink) =>
  (): DeepLinkHandler => {
    const ways = injectWays();
    const write = (text: string): void => AppLogger.log(name, text)();
    return async (link) => {
      const match = pattern.exec(link);
      if (!match || !(worksWithoutHome || ways.hasHome())) return false;
      if (log) write(log);
      return (await open(ways, match, write)) !== DECLINED;
    };
  };
