import { DestroyRef, Directive, ElementRef, afterNextRender, inject } from '@angular/core';

const CONTROLS = ':is(a[href], button, input, select, textarea, summary, [tabindex]):not(:disabled, [tabindex="-1"])';

/** An area that scrolls and holds no control takes the focus itself, or a keyboard could not reach its end. */
@Directive()
export class KeyboardScrollDirective {
  private readonly area = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private takesFocus = false;

  constructor() {
    const life = inject(DestroyRef);
    afterNextRender(() => {
      if (typeof ResizeObserver === 'undefined') return;
      // Sizes are reported after the layout, so reading them there costs no second one.
      const sizes = new ResizeObserver(() => this.update());
      const measure = (): void => {
        sizes.disconnect();
        for (const element of [this.area, ...Array.from(this.area.children)]) sizes.observe(element);
      };
      const contents = new MutationObserver(measure);
      contents.observe(this.area, { childList: true, subtree: true });
      measure();
      life.onDestroy(() => {
        sizes.disconnect();
        contents.disconnect();
      });
    });
  }

  private update(): void {
    const { area } = this;
    // A tabindex that the owner has set stays.
    if (!this.takesFocus && area.getAttribute('tabindex') === '0') return;
    const isNeeded = area.scrollHeight > area.clientHeight && !area.querySelector(CONTROLS);
    if (isNeeded) area.tabIndex = 0;
    else if (this.takesFocus) area.removeAttribute('tabindex');
    this.takesFocus = isNeeded;
  }
}
