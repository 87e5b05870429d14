let count = 0;

/** Screen readers call a dialog by its title. */
export function nameDialog(dialog: Element | null, title: Element | null): void {
  if (!dialog || !title || dialog.hasAttribute('aria-labelledby')) return;
  title.id ||= `dialog-title-${++count}`;
  dialog.setAttribute('aria-labelledby', title.id);
}
