/*
 * Checks what `keepFocus` does when a focused control stops working or vanishes, with two watches
 * side by side. Each test focuses a control first, since the watch learns of it from that event,
 * and then waits with `settled` after a change, because mutation observers report only after the
 * running code.
 */
import { keepFocus } from './keep-focus';

/** A page and a dialog above it, as they are watched apart from each other. */
function setUp() {
  document.body.innerHTML = `
    <main><ul><li><button>Open</button></li></ul></main>
    <dialog open><p><button>Save</button></p></dialog>
  `;
  const [page, dialog] = ['main', 'dialog'].map((name) => document.querySelector<HTMLElement>(name)!);
  const ends = [page, dialog].map(keepFocus);
  // Holders live in a map shared by the whole module, so both watches must end with their test.
  onTestFinished(() => {
    for (const end of ends) end();
    document.body.replaceChildren();
  });
  return { page, opener: page.querySelector('button')!, dialog, save: dialog.querySelector('button')! };
}

/** The observers have been told of all changes. */
const settled = () => new Promise((resolve) => setTimeout(resolve));

it('leaves the focus in a dialog whose button is busy while the page below it changes', async () => {
  const { page, opener, dialog, save } = setUp();
  opener.focus();
  save.focus();
  save.disabled = true;
  await settled();
  // The list surrounds the opener, so the page's watch hears of this; the opener still works, so
  // that watch has no reason to take the focus.
  page.querySelector('ul')!.append(document.createElement('li'));
  await settled();
  expect(dialog.contains(document.activeElement)).toBe(true);
  save.disabled = false;
  await settled();
  expect(document.activeElement).toBe(save);
});

it('says where the focus is when its control has gone, and leaves no trace of that', async () => {
  const { dialog, save } = setUp();
  dialog.setAttribute('aria-label', 'Living room');
  save.focus();
  save.remove();
  await settled();
  const place = document.activeElement!;
  expect(place.outerHTML).toContain('role="group" aria-label="Living room"');
  dialog.append(save);
  save.focus();
  expect(place.outerHTML).toBe('<p></p>');
});

it('calls that place by the heading of its page, not of the menu beside it', async () => {
  const { page, opener } = setUp();
  const [menu, list] = [document.createElement('nav'), page.querySelector('ul')!];
  // The menu comes first in `main`, so a search from there would find 'Settings'; the list item
  // around the lost button is nearer and has 'People'.
  menu.innerHTML = '<h1>Settings</h1>';
  page.prepend(menu);
  list.innerHTML = '<li><h1>People</h1><p></p></li>';
  const place = list.querySelector('p')!;
  place.append(opener);
  opener.focus();
  opener.disabled = true;
  await settled();
  expect(place.getAttribute('aria-label')).toBe('People');
});

it('can have the focus back where a dialog found it, also when no control had it', async () => {
  const { opener, save } = setUp();
  opener.focus();
  opener.remove();
  await settled();
  const place = document.activeElement as HTMLElement;
  expect(place.localName).toBe('li');
  // Only the dialog's watch hears this, so the list item keeps the tabindex that lets it take the
  // focus again.
  save.focus();
  place.focus();
  expect(document.activeElement).toBe(place);
});
