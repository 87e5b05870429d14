import { DestroyRef, ElementRef, afterNextRender, inject } from '@angular/core';

const CONTROLS = ':is(a[href], button, input, select, textarea, summary, [tabindex]):not(:disabled, [tabindex="-1"])';

/**
 * An area that scrolls and holds no control takes the focus itself, or a keyboard could not reach its end. For the
 * constructor of the area's component.
 */
export function scrollByKeyboard(): void {
  const area = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const life = inject(DestroyRef);
  let takesFocus = false;

  const update = (): void => {
    // A tabindex that the owner has set stays.
    if (!takesFocus && area.getAttribute('tabindex') === '0') return;
    const isNeeded = area.scrollHeight > area.clientHeight && !area.querySelector(CONTROLS);
    if (isNeeded) area.tabIndex = 0;
    else if (takesFocus) area.removeAttribute('tabindex');
    takesFocus = isNeeded;
  };

  afterNextRender(() => {
    if (typeof ResizeObserver === 'undefined') return;
    // Sizes are reported after the layout, so reading them there costs no second one.
    const sizes = new ResizeObserver(update);
    const measure = (): void => {
      sizes.disconnect();
      for (const element of [area, ...Array.from(area.children)]) sizes.observe(element);
    };
    const contents = new MutationObserver(measure);
    contents.observe(area, { childList: true, subtree: true });
    measure();
    life.onDestroy(() => {
      sizes.disconnect();
      contents.disconnect();
    });
  });
}
