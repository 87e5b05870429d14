const TEXT_TYPES = ['email', 'number', 'text', 'password', 'search', 'tel', 'url'];

/** Brings back a page that an on-screen keyboard has pushed out of view. */
export class ViewportFocusOutFix {
  static activate(): void {
    document.addEventListener('focusout', this.bringViewportBackIntoView);
  }

  static deactivate(): void {
    document.removeEventListener('focusout', this.bringViewportBackIntoView);
  }

  static readonly bringViewportBackIntoView = ({ target }: FocusEvent): void => {
    const hadKeyboard =
      target instanceof HTMLTextAreaElement || (target instanceof HTMLInputElement && TEXT_TYPES.includes(target.type));
    if (hadKeyboard) window.scrollTo(0, 0);
  };
}
