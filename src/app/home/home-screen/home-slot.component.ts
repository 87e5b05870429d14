import { NgComponentOutlet } from '@angular/common';
import { Component, InjectionToken, Type, computed, effect, inject, input, signal } from '@angular/core';
import { HomeSlotEntry } from '../../core/home-slots/home-slots';

/** By the entries' ids. What was loaded once is there with the first paint when the user comes back. */
const LOADED = new InjectionToken('LOADED_SLOTS', { factory: () => signal<Record<string, Type<unknown>>>({}) });

/** Loads what a feature shows here when it is first visible. Until then it shows what its parent puts inside. */
@Component({
  selector: 'app-home-slot',
  imports: [NgComponentOutlet],
  template: `
    @if (component(); as type) {
      <ng-container *ngComponentOutlet="type; inputs: entry().inputs?.()" />
    } @else {
      <ng-content />
    }
  `,
  styles: ':host { display: block; }',
})
export class HomeSlotComponent {
  readonly entry = input.required<HomeSlotEntry>();
  private readonly loaded = inject(LOADED);
  protected readonly component = computed((): Type<unknown> | undefined => this.loaded()[this.entry().id]);

  constructor() {
    effect(() => {
      const entry = this.entry();
      if (this.component()) return;
      entry.load().then(
        (component) => this.loaded.update((loaded) => ({ ...loaded, [entry.id]: component })),
        // What cannot be fetched leaves its place empty.
        () => undefined,
      );
    });
  }
}
