import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { defer, distinctUntilChanged, map, startWith } from 'rxjs';
import { isNavigating } from '../../host/navigation/navigation-ends';
import { NavigationHelper } from '../../host/navigation/navigation-helper';

/** Whether the home screen is what the user looks at: no panel above it, no navigation under way. */
@Injectable()
export class HomePathService {
  private readonly router = inject(Router);
  private readonly paths = inject(NavigationHelper);

  readonly isHomePathStable$ = defer(() =>
    isNavigating(this.router).pipe(
      startWith(!!this.router.currentNavigation()),
      map((isUnderWay) => !isUnderWay && this.isOnHomePath()),
      distinctUntilChanged(),
    ),
  );

  isOnHomePath(): boolean {
    return this.router.url.split('?', 1)[0].endsWith(this.paths.homePath());
  }
}
