import { Location } from '@angular/common';
import { Injectable, inject } from '@angular/core';
import { NavigationCancel, NavigationEnd, NavigationError, NavigationSkipped, Router } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { normalizeRouteUrl } from '../../base/paths';
import { asJson, storedItem } from '../../base/stored-item';
import type { StackEntry } from './stack-state';

const storedPages = storedItem('session', 'pages-behind', asJson<string[]>());
/** "/main/home" and "/main/settings" are tabs. */
const tabOf = (path: string): string => path.split('/', 3).join('/');

/** The router numbers the entries that it adds to the history, also across reloads. */
export const historyPosition = (location: Location): number =>
  (location.getState() as { ɵrouterPageId?: number } | null)?.ɵrouterPageId ?? 0;

const ENDS = [NavigationEnd, NavigationCancel, NavigationError, NavigationSkipped];

export const navigationEnds = ({ events }: Router) =>
  events.pipe(filter((event) => ENDS.some((end) => event instanceof end)));

/** Knows which pages the browser's back button leads to. */
@Injectable({ providedIn: 'root' })
export class PagesBehind {
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly pages = storedPages.get() ?? [];

  constructor() {
    this.router.events.pipe(filter((event) => event instanceof NavigationEnd)).subscribe(({ urlAfterRedirects }) => {
      this.pages[historyPosition(this.location)] = normalizeRouteUrl(urlAfterRedirects);
      storedPages.set(this.pages);
    });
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

    const end = firstValueFrom(navigationEnds(this.router));
    this.location.historyGo(found - position);
    const hasMoved = (await end) instanceof NavigationEnd;
    if (!hasMoved || normalizeRouteUrl(this.router.url) === url) return hasMoved;
    // The numbers begin anew when an address is typed into the same tab.
    return this.router.navigate(commands, { ...extras, replaceUrl: true });
  }
}
