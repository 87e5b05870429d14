import { Component, booleanAttribute, effect, inject, input } from '@angular/core';
import { TemperatureInputService } from './temperature-input.service';

/** Where a picture stands on the way of the slider's knob. */
export const PILL_MIDDLE = 0.5;

/** A pill that holds a picture in place of a slider. */
@Component({
  selector: 'app-pill-picture',
  template: '<span class="state"><ng-content /></span>',
  styleUrl: '../room-panel/room-pill.component.css',
})
export class PillPictureComponent {
  /** Set while nothing is heated or cooled. */
  readonly isQuiet = input(false, { transform: booleanAttribute });

  constructor() {
    const { position } = inject(TemperatureInputService);
    // A picture has no knob: the rings of the panel begin at the picture, or low where nothing is heated.
    effect(() => position.set(this.isQuiet() ? 0 : PILL_MIDDLE));
  }
}
