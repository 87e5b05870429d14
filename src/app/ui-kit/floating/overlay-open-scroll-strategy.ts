import { ScrollStrategy } from '@angular/cdk/overlay';

/** The page behind an open overlay carries this class and does not scroll. */
export const OVERLAY_OPEN_CLASS = 'overlay-open';

/** Marks the page for as long as the overlay is open. The mark belongs to the overlay that found the page without it. */
export function OverlayOpenScrollStrategy(): ScrollStrategy {
  const { classList } = document.body;
  const wasMarked = classList.contains(OVERLAY_OPEN_CLASS);
  return {
    enable: () => classList.add(OVERLAY_OPEN_CLASS),
    disable: () => {
      if (!wasMarked) classList.remove(OVERLAY_OPEN_CLASS);
    },
    attach: () => undefined,
    detach: () => undefined,
  };
}
