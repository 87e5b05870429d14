/*
 * Draws a ring of four parts or a spinner of twelve spokes, and announces itself under a localized
 * label. The chosen type is also the class of the host.
 */
import { Component, input } from '@angular/core';

export enum SpinnerType {
  Ring = 'ring',
  Spinner = 'spinner',
}

/** Containers fit it in with `--color`, `--size` and `--thickness`. */
@Component({
  selector: 'app-loading-spinner',
  template: `
    @if (spinnerType() === 'ring') {
      <i></i><i></i><i></i><i></i>
    } @else {
      <div class="lds-spinner">
        @for (spoke of spokes; track spoke) {
          <b [style.--spoke]="spoke"></b>
        }
      </div>
    }
  `,
  styleUrl: './loading-spinner.component.css',
  host: { role: 'progressbar', '[attr.aria-label]': 'label', '[class]': 'spinnerType()' },
})
export class LoadingSpinnerComponent {
  /**
   * Plain strings are accepted too, so templates need no access to the enum.
   */
  readonly spinnerType = input<SpinnerType | `${SpinnerType}`>(SpinnerType.Ring);
  protected readonly label = $localize`Loading`;
  /**
   * Each spoke gets its number, 0 to 11, as `--spoke`.
   */
  protected readonly spokes = Array.from({ length: 12 }, (_, index) => index);
}
