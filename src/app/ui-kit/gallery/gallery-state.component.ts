/*
 * Puts a heading above the projected content and names the host region after it through a shared
 * id.
 */
import { Component, computed, input } from '@angular/core';

/** One named example. Tests find it as the region of that name. */
@Component({
  selector: 'app-gallery-state',
  template: '<h3 [id]="id()">{{ heading() }}</h3><ng-content />',
  styles: `
    :host {
      display: block;
      min-width: 0;
    }

    h3 {
      margin-bottom: 12px;
      font: var(--kvd-text-headline);
      overflow-wrap: break-word;
    }
  `,
  host: { role: 'region', '[attr.aria-labelledby]': 'id()' },
})
export class GalleryStateComponent {
  readonly heading = input.required<string>();
  /**
   * 'On / off' gives 'state-on-off', so headings on one page must differ in more than case and
   * punctuation.
   */
  protected readonly id = computed(() => 'state-' + this.heading().toLowerCase().replace(/\W+/g, '-'));
}
