let count = 0;

const idOf = (element: Element): string => (element.id ||= `dialog-text-${++count}`);

/** Screen readers call a dialog by its title. */
export function nameDialog(dialog: Element | null, title: Element | null): void {
  // A panel whose header has no title refers to one that does not exist.
  if (!dialog || !title || document.getElementById(dialog.getAttribute('aria-labelledby') ?? '')) return;
  dialog.setAttribute('aria-labelledby', idOf(title));
}

/** Has screen readers go on with a text that the focus would skip. Without a title, the text names the dialog. */
export function describeDialog(dialog: Element | null, text: Element | null): void {
  if (!dialog || !text) return;
  if (dialog.hasAttribute('aria-labelledby')) dialog.setAttribute('aria-describedby', idOf(text));
  else nameDialog(dialog, text);
}
