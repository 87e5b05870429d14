/** Marks an element that holds the focus for a lost control. The value names the attributes that go with the focus. */
const HOLDS_FOCUS = 'data-holds-focus';

/** By the watched part of the page: what has the focus in place of a control there that lost it. */
const holders = new Map<HTMLElement, HTMLElement>();
/** The heading of the page that appeared last, until the user goes on to a control. */
let newHeading: HTMLElement | undefined;

const isUsable = (element: Element): boolean => element.isConnected && !element.matches(':disabled');

const isHidden = (element: Element): boolean =>
  !element.getClientRects().length || getComputedStyle(element).visibility === 'hidden';

/** The elements of components have no role of their own either. */
const meansNothing = (element: Element): boolean =>
  /-|^(div|p|span|section)$/.test(element.localName) && !element.matches('[role], [aria-label], [aria-labelledby]');

/** What the nearest part of the page around an element is called. */
function nameAround(element: Element): string | undefined {
  const named = element.closest('[aria-label], [aria-labelledby]');
  const id = named?.getAttribute('aria-labelledby')?.split(' ')[0];
  const heading = id ? document.getElementById(id) : element.closest(':has(h1)')?.querySelector('h1');
  return (named?.getAttribute('aria-label') ?? heading?.textContent)?.trim();
}

const release = (root: HTMLElement): void => {
  const holder = holders.get(root);
  const own = holder?.getAttribute(HOLDS_FOCUS)?.split(' ') ?? [];
  for (const name of [HOLDS_FOCUS, ...own]) if (name) holder?.removeAttribute(name);
  holders.delete(root);
};

const hold = (root: HTMLElement, element: HTMLElement): boolean => {
  release(root);
  holders.set(root, element);
  if (element.tabIndex < 0 && !element.hasAttribute('tabindex')) {
    element.tabIndex = -1;
    element.setAttribute(HOLDS_FOCUS, 'tabindex');
    // Without a name, screen readers would say nothing at all.
    const name = meansNothing(element) && nameAround(element);
    if (name) {
      element.setAttribute('role', 'group');
      element.setAttribute('aria-label', name);
      element.setAttribute(HOLDS_FOCUS, 'tabindex role aria-label');
    }
  }
  element.focus({ preventScroll: true });
  return document.activeElement === element;
};

/**
 * Tells of a page that has appeared. If it took the place of the control that opened it, the focus goes to its heading,
 * and screen readers say where the user is.
 */
export function announceHeading(heading: HTMLElement): void {
  const covered = newHeading;
  newHeading = heading;
  for (const [root, holder] of holders) {
    const takesOver = holder === covered ? root.contains(heading) : holder.contains(heading);
    if (takesOver && holder === document.activeElement) return void hold(root, heading);
  }
}

/**
 * A focused control that is disabled, hidden or removed drops the focus to the page's body, and the keyboard starts
 * over. Inside `root` the heading of a page that has just appeared takes it, or else the nearest element around the
 * control, which hands it back when the control works again. No other control gets it, because a second Enter would
 * press that one. Returns what ends the watch.
 */
export function keepFocus(root: HTMLElement): () => void {
  let control: HTMLElement | undefined;
  let ancestors: HTMLElement[] = [];

  const holdNearby = (): void => {
    const place = ancestors.filter(isUsable).find((ancestor) => hold(root, ancestor));
    if (newHeading && place?.contains(newHeading)) hold(root, newHeading);
  };

  const changes = new MutationObserver(() => {
    const active = document.activeElement;
    if (!control) return;
    if (isUsable(control)) {
      if (active === holders.get(root) && active !== newHeading) control.focus({ preventScroll: true });
    } else if (active === control || active === document.body) {
      holdNearby();
    }
  });

  const watch = ({ target }: FocusEvent): void => {
    if (target === holders.get(root) || !(target instanceof HTMLElement)) return;
    release(root);
    newHeading = undefined;
    changes.disconnect();
    control = target;
    ancestors = [];
    for (let parent = target.parentElement; parent && root.contains(parent); parent = parent.parentElement)
      ancestors.push(parent);
    changes.observe(target, { attributeFilter: ['disabled'] });
    // A fieldset disables all controls in it.
    for (const ancestor of ancestors) changes.observe(ancestor, { childList: true, attributeFilter: ['disabled'] });
  };

  /** Nothing else tells that a style has hidden the control. */
  const watchLoss = ({ target, relatedTarget }: FocusEvent): void => {
    if (relatedTarget) return;
    setTimeout(() => {
      if (document.activeElement === document.body && isHidden(target as Element)) holdNearby();
    });
  };

  root.addEventListener('focusin', watch);
  root.addEventListener('focusout', watchLoss);
  return () => {
    root.removeEventListener('focusin', watch);
    root.removeEventListener('focusout', watchLoss);
    changes.disconnect();
    holders.delete(root);
  };
}
