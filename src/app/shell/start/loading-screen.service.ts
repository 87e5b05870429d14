/*
 * Passes on whether the router is navigating, but only while a private flag is set. activate()
 * sets the flag and the first false clears it.
 */
import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Observable, filter, tap } from 'rxjs';
import { isNavigating } from '../../host/navigation/navigation-ends';

/** True from the first navigation until it settles, and never again. */
@Injectable({ providedIn: 'root' })
export class LoadingScreenService {
  private isActive = false;

  /**
   * The filter stands before the tap, so the false that clears the flag still reaches the
   * subscriber.
   */
  readonly isLoading$: Observable<boolean> = isNavigating(inject(Router)).pipe(
    filter(() => this.isActive),
    tap((isLoading) => (this.isActive = isLoading)),
  );

  activate(): void {
    this.isActive = true;
  }
}
