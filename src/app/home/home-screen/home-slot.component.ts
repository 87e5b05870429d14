import { NgComponentOutlet } from '@angular/common';
import { Component, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { distinctUntilKeyChanged, switchMap } from 'rxjs';
import { HomeSlotEntry } from '../../core/home-slots/home-slots';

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
  protected readonly component = toSignal(
    toObservable(this.entry).pipe(
      distinctUntilKeyChanged('load'),
      // What cannot be fetched leaves its place empty.
      switchMap((entry) => entry.load().catch(() => undefined)),
    ),
  );
}
