import { Component, booleanAttribute, input, numberAttribute } from '@angular/core';

/** The frame of every panel and page: a column of header, body and footer. */
@Component({
  selector: 'kivo-panel',
  template: `
    <div class="background"><ng-content select="[kivoPanelBackground]" /></div>
    <ng-content />
  `,
  styleUrl: './panel.component.css',
  host: { '[class]': "'level-' + level()", '[class.secondary]': 'secondary()', '[class.tertiary]': 'tertiary()' },
})
export class PanelComponent {
  readonly level = input(1, { transform: numberAttribute });
  readonly secondary = input(false, { transform: booleanAttribute });
  readonly tertiary = input(false, { transform: booleanAttribute });
}
