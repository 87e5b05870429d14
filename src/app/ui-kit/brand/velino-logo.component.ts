import { Component, booleanAttribute, input, numberAttribute } from '@angular/core';

/** The ring of Velino. It is decoration: the name stands beside it. */
@Component({
  selector: 'app-velino-logo',
  template: `<span class="ring" [class.animated]="animated()"></span>`,
  styleUrl: './velino-logo.component.css',
  host: { '[style.width.px]': 'size()', '[style.height.px]': 'size()', '[class.disabled]': 'disabled()' },
})
export class VelinoLogoComponent {
  readonly size = input(24, { transform: numberAttribute });
  /** The ring turns once, each time this becomes true. */
  readonly animated = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
}
