import { ApplicationRef, ElementRef, afterNextRender, inject } from '@angular/core';

/**
 * For buttons whose action may run only once. They are disabled while it runs, but that takes a redraw, and on a slow
 * phone a second click may come before it.
 */
export function dropRepeatedClicks(): void {
  // A button that slides away takes clicks after its own injector has gone.
  const { injector } = inject(ApplicationRef);
  let isWaiting = false;
  const onClick = (event: Event): void => {
    if (isWaiting) {
      event.stopImmediatePropagation();
      event.preventDefault();
      return;
    }
    isWaiting = true;
    afterNextRender(() => (isWaiting = false), { injector });
  };
  inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.addEventListener('click', onClick, { capture: true });
}
