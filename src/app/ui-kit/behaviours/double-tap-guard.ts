import { DestroyRef, inject } from '@angular/core';

/** From the lift of the first tap to the touch of the second. */
const DOUBLE_TAP_MS = 300;
const DOUBLE_TAP_PX = 40;
/** A finger that moves further drags. */
const TAP_PX = 12;

const CONTROL = 'button, a, input, select, textarea, label, summary, [tabindex], [role]';
const MOUSE_EVENTS = ['mousedown', 'mouseup', 'click', 'dblclick'];
const TOUCH_EVENTS = ['pointermove', 'pointerup', 'touchstart', 'touchmove', 'touchend', ...MOUSE_EVENTS];

/** What lay under a press. */
interface Spot {
  x: number;
  y: number;
  control: Element | null;
  meaning: string;
}

function spotAt(x: number, y: number): Spot {
  const element = document.elementFromPoint(x, y);
  const control = element?.closest(CONTROL) ?? element;
  // A button that stays may still mean something else: under another name, or on the next page of a flow.
  const name = control?.matches('button, a') ? (control.getAttribute('aria-label') ?? control.textContent) : '';
  return { x, y, control, meaning: `${location.pathname} ${name}` };
}

function hasChanged({ x, y, control, meaning }: Spot): boolean {
  const now = spotAt(x, y);
  return now.control !== control || now.meaning !== meaning;
}

const distance = ({ x, y }: Spot, { clientX, clientY }: MouseEvent): number => Math.hypot(clientX - x, clientY - y);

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
  let previous: Spot | undefined;
  let current: Spot | undefined;
  let liftedAt = -Infinity;

  const stopSwallowing = (): void => swallowing?.abort();
  /** Listeners for touches delay scrolling, so they exist only for the press that they swallow. */
  const swallowPress = (start: MouseEvent, rest: string[], first: Spot): void => {
    swallow(start);
    // A third press is no more meant for the new screen than the second.
    current = { ...first, x: start.clientX, y: start.clientY };
    swallowing = new AbortController();
    const swallowOwn = (event: Event): void => {
      // Clicks of the keyboard, of screen readers and of code have no count.
      if (event.type !== 'click' || (event as MouseEvent).detail) swallow(event);
    };
    for (const type of rest)
      window.addEventListener(type, swallowOwn, { capture: true, passive: false, signal: swallowing.signal });
  };

  const onPointerDown = (event: PointerEvent): void => {
    stopSwallowing();
    previous = current;
    current = spotAt(event.clientX, event.clientY);
    if (event.pointerType === 'mouse' || !previous) return;
    const isSecond = event.timeStamp - liftedAt < DOUBLE_TAP_MS && distance(previous, event) < DOUBLE_TAP_PX;
    if (isSecond && hasChanged(previous)) swallowPress(event, TOUCH_EVENTS, previous);
    previous = undefined;
  };
  const onPointerUp = (event: PointerEvent): void => {
    liftedAt = current && distance(current, event) < TAP_PX ? event.timeStamp : -Infinity;
  };
  // The system counts the clicks of a mouse at the speed that its user has chosen.
  const onMouseDown = (event: MouseEvent): void => {
    if (event.detail > 1 && previous && hasChanged(previous)) swallowPress(event, MOUSE_EVENTS, previous);
  };

  window.addEventListener('pointerdown', onPointerDown, options);
  window.addEventListener('pointerup', onPointerUp, options);
  window.addEventListener('mousedown', onMouseDown, options);
  inject(DestroyRef).onDestroy(() => {
    listeners.abort();
    stopSwallowing();
  });
}
