import { NgComponentOutlet } from '@angular/common';
import { Component, InjectionToken, Type, computed, effect, inject, input, signal } from '@angular/core';
import { NEVER, catchError, defer } from 'rxjs';
import { lazy } from '../../base/lazy';
import { HomeSlotEntry } from '../../core/home-slots/home-slots';
import { injectQuietRetry } from '../../core/refresh/second-chances';
import { WidgetComponent } from '../../ui-kit/buttons/widget.component';

/** By the entries' ids. What was loaded once is there with the first paint when the user comes back. */
const LOADED = new InjectionToken('LOADED_SLOTS', { factory: () => signal<Record<string, Type<unknown>>>({}) });

/**
 * Loads what a feature shows here when it is first visible. Until then it shows what its parent puts inside, which
 * nobody can tap: only the feature knows the name of its card.
 */
@Component({
  selector: 'app-home-slot',
  imports: [NgComponentOutlet, WidgetComponent],
  template: `
    @if (component(); as type) {
      @if (entry().open) {
        <app-widget (clicked)="entry().open?.()">
          <ng-container *ngComponentOutlet="type; inputs: entry().inputs?.()" />
        </app-widget>
      } @else {
        <ng-container *ngComponentOutlet="type; inputs: entry().inputs?.()" />
      }
    } @else {
      <ng-content />
    }
  `,
  styles: `
    :host {
      display: block;
    }
    app-widget {
      height: 100%;
    }
  `,
})
export class HomeSlotComponent {
  readonly entry = input.required<HomeSlotEntry>();
  private readonly loaded = inject(LOADED);
  protected readonly component = computed((): Type<unknown> | undefined => this.loaded()[this.entry().id]);

  constructor() {
    const retryQuietly = injectQuietRetry();
    effect((onCleanup) => {
      const entry = this.entry();
      if (this.component()) return;
      const load$ = defer(lazy(() => entry.load()));
      // What cannot be fetched leaves its place as it is until a later try succeeds.
      const loading = load$
        .pipe(catchError(() => retryQuietly(() => load$, NEVER)))
        .subscribe((component) => this.loaded.update((loaded) => ({ ...loaded, [entry.id]: component })));
      onCleanup(() => loading.unsubscribe());
    });
  }
}
