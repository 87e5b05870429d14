/*
 * Draws the assistant's mark, its name and a caption. The type decides the name: 'velino' gives
 * Velino, and every other value gives Sorvo.
 */
import { Component, input } from '@angular/core';
import { AssistMarkComponent } from './branding/assist-mark.component';

/** The face of the tile that leads to the offer. */
@Component({
  selector: 'app-assist-widget',
  imports: [AssistMarkComponent],
  template: `
    <span class="b-widget">
      <app-assist-mark [type]="type()" />
      <span class="b-widget__name">{{ type() === 'velino' ? 'Velino' : 'Sorvo' }}</span>
      <span class="b-widget__caption" i18n>Save automatically</span>
    </span>
  `,
  styles: ':host { height: 100%; }',
})
export class AssistWidgetComponent {
  /**
   * The default holds only while nothing is bound.
   */
  readonly type = input('sorvo');
}
