/*
 * Decides when a large message may cover the page: on the home screen, with no navigation under
 * way. Router events feed isIdle, which lets the store's next overlay through to the template. A
 * message that is being closed is held in leaving and takes precedence until its animation is
 * over.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationCancel, NavigationEnd, NavigationError, NavigationStart, Router } from '@angular/router';
import { distinctUntilChanged, filter, map, startWith } from 'rxjs';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { InAppMessage } from './in-app-message';
import { IterableFullscreenOverlayComponent } from './iterable-fullscreen.component';
import { IterableStore } from './iterable.store';

/**
 * Home with a query or a fragment still counts as home; a longer path below it does not.
 */
const SAME_PATH = { paths: 'exact', queryParams: 'ignored', matrixParams: 'ignored', fragment: 'ignored' } as const;
const SETTLED = [NavigationEnd, NavigationCancel, NavigationError];

/** Shows a waiting message once the user is on the home screen and does nothing there. */
@Component({
  selector: 'app-iterable-overlay-manager',
  imports: [IterableFullscreenOverlayComponent],
  template: `
    @if (shown(); as message) {
      <app-iterable-fullscreen [message]="message" (leaving)="leaving.set($event ? message : undefined)" />
    }
  `,
})
export class IterableOverlayManagerComponent {
  private readonly store = inject(IterableStore);
  private readonly router = inject(Router);
  private readonly paths = inject(NavigationHelper);

  /**
   * A started navigation ends the idle state at once, and its end, cancellation or failure checks
   * the address again. The start value serves a component created after the last navigation, when
   * no event would follow, and gives toSignal the immediate value that requireSync demands.
   */
  private readonly isIdle = toSignal(
    this.router.events.pipe(
      filter((event) => event instanceof NavigationStart || SETTLED.some((type) => event instanceof type)),
      map((event) => !(event instanceof NavigationStart) && this.isOnHomeScreen()),
      startWith(!this.router.currentNavigation() && this.isOnHomeScreen()),
      distinctUntilChanged(),
    ),
    { requireSync: true },
  );
  /** A message that is done with stays until it has left the screen. */
  protected readonly leaving = signal<InAppMessage | undefined>(undefined);
  /**
   * Consuming a message removes it from nextOverlay, and a navigation ends isIdle. Without
   * leaving, either would destroy the component in the middle of its way out.
   */
  protected readonly shown = computed(() => this.leaving() ?? (this.isIdle() ? this.store.nextOverlay() : undefined));

  private isOnHomeScreen(): boolean {
    return this.router.isActive(this.paths.homePath(), SAME_PATH);
  }
}
