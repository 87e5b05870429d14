const HOLDS_FOCUS = 'data-holds-focus';

const isUsable = (element: Element): boolean => element.isConnected && !element.matches(':disabled');

/**
 * A focused control that is disabled or removed drops the focus to the page's body, and the keyboard starts over.
 * Inside `root` the nearest element around the control holds the focus instead, and hands it back when the control
 * works again. No other control gets it, because a second Enter would press that one. Returns what ends the watch.
 */
export function keepFocus(root: HTMLElement): () => void {
  let control: HTMLElement | undefined;
  let ancestors: HTMLElement[] = [];
  let holder: HTMLElement | undefined;

  const release = (): void => {
    holder?.removeAttribute('tabindex');
    holder?.removeAttribute(HOLDS_FOCUS);
    holder = undefined;
  };

  const hold = (element: HTMLElement): boolean => {
    release();
    if (element.tabIndex < 0 && !element.hasAttribute('tabindex')) {
      holder = element;
      element.tabIndex = -1;
      element.setAttribute(HOLDS_FOCUS, '');
    }
    element.focus({ preventScroll: true });
    return document.activeElement === element;
  };

  const changes = new MutationObserver(() => {
    const active = document.activeElement;
    if (!control) return;
    if (isUsable(control)) {
      if (active === holder) control.focus({ preventScroll: true });
    } else if (active === control || active === document.body) {
      ancestors.filter(isUsable).some(hold);
    }
  });

  const watch = ({ target }: FocusEvent): void => {
    if (target === holder || !(target instanceof HTMLElement)) return;
    release();
    changes.disconnect();
    control = target;
    ancestors = [];
    for (let parent = target.parentElement; parent && root.contains(parent); parent = parent.parentElement)
      ancestors.push(parent);
    changes.observe(target, { attributeFilter: ['disabled'] });
    // A fieldset disables all controls in it.
    for (const ancestor of ancestors) changes.observe(ancestor, { childList: true, attributeFilter: ['disabled'] });
  };

  root.addEventListener('focusin', watch);
  return () => {
    root.removeEventListener('focusin', watch);
    changes.disconnect();
  };
}
