import { Component, Directive, ViewContainerRef, computed, effect, inject, input } from '@angular/core';

let lastId = 0;

/** Holds Velino's gradient for an icon to point to. Browsers ignore a gradient that is not displayed, so it has no size. */
@Component({
  selector: 'kivo-icon-gradient-ai',
  template: `
    <svg aria-hidden="true">
      <linearGradient
        gradientUnits="userSpaceOnUse"
        x1="1.39125"
        y1="13.5292"
        x2="14.2286"
        y2="2.94354"
        [attr.id]="id()"
      >
        <stop stop-color="#ed5556" />
        <stop offset="1" stop-color="#ff9d00" />
      </linearGradient>
    </svg>
  `,
  styles: ':host, svg { position: absolute; width: 0; height: 0; }',
})
class KivoIconGradientAiComponent {
  readonly id = input.required<string>();
}

/** Paints an icon component with Velino's gradient. */
@Directive({ selector: '[kivoIconGradient]', host: { '[style.--kivo-icon-fill]': 'fill()' } })
export class IconGradientDirective {
  readonly kivoIconGradient = input<string | boolean>();

  private readonly id = `kivoIconGradient${++lastId}`;
  protected readonly fill = computed(() => (this.kivoIconGradient() === false ? null : `url(#${this.id})`));

  constructor() {
    const container = inject(ViewContainerRef);
    effect((onCleanup) => {
      if (!this.fill()) return;
      const holder = container.createComponent(KivoIconGradientAiComponent);
      holder.setInput('id', this.id);
      onCleanup(() => holder.destroy());
    });
  }
}
