const DOUBLE_TAP_MS = 400;

/**
 * Call it when a tap changes the screen: the second half of a double tap then does not reach what has come to lie under
 * the finger.
 */
export function ignoreSecondTap(): void {
  // Safari on phones does not count taps, so there every tap that follows so quickly is taken for the second one.
  const countsTaps = !globalThis.CSS?.supports?.('-webkit-touch-callout', 'none');
  const swallow = (event: MouseEvent): void => {
    if (event.detail < (countsTaps ? 2 : 1)) return;
    event.preventDefault();
    event.stopPropagation();
  };
  // The press is held back as well, because it would move the focus.
  const types = ['mousedown', 'click'] as const;
  types.forEach((type) => document.addEventListener(type, swallow, true));
  setTimeout(() => types.forEach((type) => document.removeEventListener(type, swallow, true)), DOUBLE_TAP_MS);
}
