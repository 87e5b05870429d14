import { Injectable, inject } from '@angular/core';
import {
  NavigationCancel,
  NavigationCancellationCode,
  NavigationEnd,
  NavigationError,
  NavigationStart,
  Router,
} from '@angular/router';
import { Observable, distinctUntilChanged, filter, map, tap } from 'rxjs';

/** True from the first navigation until it settles, through the redirects of guards, and never again. */
@Injectable({ providedIn: 'root' })
export class LoadingScreenService {
  private isActive = false;

  readonly isLoading$: Observable<boolean> = inject(Router).events.pipe(
    filter(() => this.isActive),
    filter(
      (event) =>
        event instanceof NavigationStart ||
        event instanceof NavigationEnd ||
        event instanceof NavigationCancel ||
        event instanceof NavigationError,
    ),
    map(
      (event) =>
        event instanceof NavigationStart ||
        (event instanceof NavigationCancel && event.code === NavigationCancellationCode.Redirect),
    ),
    tap((isLoading) => (this.isActive = isLoading)),
    distinctUntilChanged(),
  );

  activate(): void {
    this.isActive = true;
  }
}
