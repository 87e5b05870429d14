import { Component, booleanAttribute, input } from '@angular/core';

/** An arrow that drops, rebounds and settles when it is shown. */
@Component({
  selector: 'app-animated-arrow-icon',
  template: `
    <svg viewBox="0 0 24 24" aria-hidden="true">
      <path class="shaft" pathLength="100" d="M12 18V6" />
      <path class="left" d="m12 18-6-6" />
      <path class="right" d="m12 18 6-6" />
    </svg>
  `,
  styleUrl: './animated-arrow-icon.component.css',
  host: {
    '[class]': 'direction()',
    '[class.is-looping]': 'loop()',
    '[style.width]': 'size()',
    '[style.height]': 'size()',
  },
})
export class AnimatedArrowIconComponent {
  readonly size = input('16px');
  readonly direction = input<'down' | 'top' | 'right' | 'left'>('down');
  readonly loop = input(false, { transform: booleanAttribute });
}
