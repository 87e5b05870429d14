import { Location } from '@angular/common';
import { Injectable, inject } from '@angular/core';
import { Navigation, NavigationEnd, NavigationStart, Router } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { normalizeRouteUrl } from '../../base/paths';
import { asJson, storedItem } from '../../base/stored-item';
import { navigationEnds } from './navigation-ends';
import type { StackEntry } from './stack-state';

const storedPages = storedItem('session', 'pages-behind', asJson<string[]>());
/** "/main/home" and "/main/settings" are tabs. */
const tabOf = (path: string): string => path.split('/', 3).join('/');

/** The router numbers the entries that it adds to the history, also across reloads. */
export const historyPosition = (location: Location): number =>
  (location.getState() as { ɵrouterPageId?: number } | null)?.ɵrouterPageId ?? 0;

/** Knows which pages the browser's back button leads to. */
@Injectable({ providedIn: 'root' })
export class PagesBehind {
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly pages = storedPages.get() ?? [];
  /** Of the open page, also while the browser already stands on another. */
  private position = 0;

  constructor() {
    this.router.events.pipe(filter((event) => event instanceof NavigationEnd)).subscribe(({ urlAfterRedirects }) => {
      this.position = historyPosition(this.location);
      this.pages[this.position] = normalizeRouteUrl(urlAfterRedirects);
      storedPages.set(this.pages);
    });
  }

  /** Whether the navigation in progress leads one step back in the history. */
  isGoingBack(): boolean {
    const isInHistory = this.router.currentNavigation()?.trigger === 'popstate';
    return isInHistory && historyPosition(this.location) === this.position - 1;
  }

  /**
   * Puts a page in place of the open one. When the open one was reached from that page, this goes back to it: the
   * history would otherwise hold the page twice, or lead back into a flow that has ended.
   */
  async replaceOpenPage(...[commands, extras]: StackEntry): Promise<boolean> {
    const url = this.router.serializeUrl(this.router.createUrlTree(commands, extras));
    const position = historyPosition(this.location);
    const behind = this.pages.slice(0, position);
    const found = behind.lastIndexOf(url);
    const isWithinTab = behind.slice(found).every((page) => page && tabOf(page) === tabOf(url));
    if (found < 0 || !isWithinTab) return this.router.navigate(commands, { ...extras, replaceUrl: true });

    const { hasMoved, opened } = await this.moveInHistory(found - position);
    // The numbers begin anew when an address is typed into the same tab.
    if (hasMoved && normalizeRouteUrl(this.router.url) !== url)
      await this.router.navigate(commands, { ...extras, replaceUrl: true });
    if (hasMoved && opened) void this.router.navigateByUrl(opened.initialUrl, opened.extras);
    return hasMoved;
  }

  /**
   * A step in the history takes the browser a moment. What the user opens in that moment is lost when the step arrives,
   * so the caller gets it as `opened`.
   */
  private async moveInHistory(steps: number): Promise<{ hasMoved: boolean; opened?: Navigation }> {
    const started: Navigation[] = [];
    const current = (): Navigation | null => this.router.currentNavigation();
    const starts = this.router.events
      .pipe(filter((event) => event instanceof NavigationStart && event.navigationTrigger === 'imperative'))
      .subscribe(() => started.push(current()!));
    const end = firstValueFrom(navigationEnds(this.router).pipe(filter(() => current()?.trigger === 'popstate')));
    this.location.historyGo(steps);
    const hasMoved = (await end) instanceof NavigationEnd;
    starts.unsubscribe();
    return { hasMoved, opened: started.at(-1) };
  }
}
