import { NgComponentOutlet } from '@angular/common';
import { Component, input, resource } from '@angular/core';
import { HomeSlotEntry } from '../../core/home-slots/home-slots';

/** Loads what a feature shows here when it is first visible. */
@Component({
  selector: 'app-home-slot',
  imports: [NgComponentOutlet],
  template: `
    @if (component.hasValue()) {
      <ng-container *ngComponentOutlet="component.value(); inputs: entry().inputs?.()" />
    }
  `,
  styles: ':host { display: block; }',
})
export class HomeSlotComponent {
  readonly entry = input.required<HomeSlotEntry>();
  protected readonly component = resource({
    params: () => this.entry().load,
    loader: ({ params: load }) => load(),
  });
}
