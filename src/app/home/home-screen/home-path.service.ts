import { Injectable, inject } from '@angular/core';
import { NavigationCancel, NavigationEnd, NavigationError, NavigationStart, Router } from '@angular/router';
import { defer, distinctUntilChanged, filter, map, startWith } from 'rxjs';
import { NavigationHelper } from '../../host/navigation/navigation-helper';

/** Whether the home screen is what the user looks at: no panel above it, no navigation under way. */
@Injectable()
export class HomePathService {
  private readonly router = inject(Router);
  private readonly paths = inject(NavigationHelper);

  readonly isHomePathStable$ = defer(() =>
    this.router.events.pipe(
      filter(
        (event) =>
          event instanceof NavigationStart ||
          event instanceof NavigationEnd ||
          event instanceof NavigationCancel ||
          event instanceof NavigationError,
      ),
      map((event) => !(event instanceof NavigationStart) && this.isOnHomePath()),
      startWith(!this.router.currentNavigation() && this.isOnHomePath()),
      distinctUntilChanged(),
    ),
  );

  isOnHomePath(): boolean {
    return this.router.url.split('?', 1)[0].endsWith(this.paths.homePath());
  }
}
