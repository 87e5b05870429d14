import { DestroyRef, inject } from '@angular/core';

/** From the lift of the first tap to the touch of the second. */
const DOUBLE_TAP_MS = 300;
/** A finger that moves further drags, or taps something else. */
const DOUBLE_TAP_PX = 40;
/** Between two presses of a double or triple click. Whoever presses "Back" more slowly wants to go back twice. */
const QUICK_MS = 230;
/** A triple click is over by then. */
const TRIPLE_MS = 500;

const CONTROL = 'button, a, input, select, textarea, label, summary, [tabindex], [role]';
const MOUSE_EVENTS = ['mousedown', 'mouseup', 'click', 'dblclick'];
const TOUCH_EVENTS = ['pointermove', 'pointerup', 'touchstart', 'touchmove', 'touchend', ...MOUSE_EVENTS];

/** What lay under a press. */
interface Spot {
  x: number;
  y: number;
  control: Element | null;
  name: string | null;
  page: string;
}

function spotAt(x: number, y: number): Spot {
  const element = document.elementFromPoint(x, y);
  const control = element?.closest(CONTROL) ?? element;
  const name = control?.matches('button, a') ? (control.getAttribute('aria-label') ?? control.textContent) : '';
  return { x, y, control, name, page: location.pathname };
}

function swallow(event: Event): void {
  event.stopImmediatePropagation();
  if (event.cancelable) event.preventDefault();
}

/**
 * The second half of a double tap or double click does nothing when the first half has put something else under the
 * finger: another screen, a dialog, the next button. Quick taps on a control that stays, such as plus and minus, all
 * count. A button that must act only once has to be busy after its first tap; `dropRepeatedClicks` helps until then.
 */
export function guardAgainstDoubleTaps(): void {
  const listeners = new AbortController();
  const options = { capture: true, signal: listeners.signal };
  let swallowing: AbortController | undefined;
  /** The last press that counted. */
  let first: (Spot & { at: number }) | undefined;
  let pressedAt = 0;
  let liftedAt = 0;
  let isMouse = false;

  const stopSwallowing = (): void => swallowing?.abort();
  const isNear = ({ clientX, clientY }: MouseEvent): boolean =>
    !!first && Math.hypot(clientX - first.x, clientY - first.y) < DOUBLE_TAP_PX;

  /** Whether a press that follows the first at the same spot belongs to it, and would hit something else. */
  const isRest = (at: number): boolean => {
    if (!first) return false;
    const { control, name, page } = first;
    const now = spotAt(first.x, first.y);
    const isOnNextPage = now.page !== page;
    const isQuick = at - pressedAt < QUICK_MS && at - first.at < TRIPLE_MS;
    if (isOnNextPage && now.name === name && now.control?.innerHTML === control?.innerHTML) return isQuick;
    // A button that stays may still mean something else, under another name.
    return (isQuick || pressedAt === first.at) && (isOnNextPage || now.control !== control || now.name !== name);
  };

  const onPress = (event: MouseEvent, isRepeated: boolean, rest: string[]): void => {
    const at = event.timeStamp;
    const isSwallowed = isRepeated && isRest(at);
    pressedAt = at;
    if (!isSwallowed) {
      first = { ...spotAt(event.clientX, event.clientY), at };
      return;
    }
    swallow(event);
    swallowing = new AbortController();
    const swallowOwn = (own: Event): void => {
      // Clicks of the keyboard, of screen readers and of code have no count.
      if (own.type !== 'click' || (own as MouseEvent).detail) swallow(own);
    };
    // Listeners for touches delay scrolling, so they exist only for the press that they swallow.
    for (const type of rest)
      window.addEventListener(type, swallowOwn, { capture: true, passive: false, signal: swallowing.signal });
  };

  const onPointerDown = (event: PointerEvent): void => {
    stopSwallowing();
    isMouse = event.pointerType === 'mouse';
    if (!isMouse) onPress(event, event.timeStamp - liftedAt < DOUBLE_TAP_MS && isNear(event), TOUCH_EVENTS);
  };
  const onPointerUp = (event: PointerEvent): void => {
    liftedAt = isNear(event) ? event.timeStamp : 0;
  };
  // The system counts the clicks of a mouse at the speed that its user has chosen.
  const onMouseDown = (event: MouseEvent): void => {
    if (isMouse) onPress(event, event.detail > 1, MOUSE_EVENTS);
  };

  window.addEventListener('pointerdown', onPointerDown, options);
  window.addEventListener('pointerup', onPointerUp, options);
  window.addEventListener('mousedown', onMouseDown, options);
  inject(DestroyRef).onDestroy(() => {
    listeners.abort();
    stopSwallowing();
  });
}
