import type { OverlayRef } from '@angular/cdk/overlay';

/** As long as a dialog takes to appear. */
export const DIALOG_OPENS_MS = 200;

/** While a pane comes or goes, neither it nor its backdrop nor the page behind it takes a finger or the mouse. */
export function shield({ hostElement }: OverlayRef, durationMs: number): void {
  const cover = document.createElement('div');
  if (typeof cover.animate !== 'function') return;
  cover.style.cssText = 'position: fixed; inset: 0; z-index: 1001; pointer-events: auto';
  // A finger that lifts after the cover has gone would click what lies there by then.
  cover.addEventListener('touchend', (event) => event.cancelable && event.preventDefault());
  cover.addEventListener('mousedown', (event) => event.preventDefault());
  hostElement.append(cover);
  // Unlike a timer this counts from the first frame, as the pane's own animation does.
  cover.animate(null, durationMs).onfinish = () => cover.remove();
}
