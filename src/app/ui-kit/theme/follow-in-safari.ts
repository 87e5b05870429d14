import { Observable } from 'rxjs';

const isOurs = ({ src }: HTMLImageElement): boolean => /\/assets\/.+\.svg(#dark)?$/.test(src);

/** Safari 16 keeps the old colours in all that lies in a container with a size, so for a moment there are none. */
function recolorContainers(): void {
  const page = document.documentElement;
  page.classList.add('without-containers');
  // Only now the browser works out what has changed.
  page.getBoundingClientRect();
  page.classList.remove('without-containers');
}

/**
 * Pictures follow the colour scheme of their page by themselves, but not in Safari, nor in any other browser on an
 * iPhone. There the address has to name the dark colours.
 */
export function followInSafari(isDark$: Observable<boolean>): void {
  if (!navigator.vendor.startsWith('Apple')) return;
  let isDark = false;
  const follow = (image: HTMLImageElement): void => {
    const address = image.src.replace('#dark', '') + (isDark ? '#dark' : '');
    if (!isOurs(image) || image.src === address) return;
    // Without this a picture that shows already would keep its colours.
    image.removeAttribute('src');
    image.src = address;
  };
  isDark$.subscribe((dark) => {
    isDark = dark;
    for (const image of document.images) follow(image);
    recolorContainers();
  });
  new MutationObserver((changes) => {
    if (!isDark) return;
    for (const { target, addedNodes } of changes) {
      if (target instanceof HTMLImageElement) follow(target);
      for (const node of addedNodes)
        if (node instanceof HTMLImageElement) follow(node);
        else if (node instanceof Element) for (const image of node.querySelectorAll('img')) follow(image);
    }
  }).observe(document, { childList: true, subtree: true, attributeFilter: ['src'] });
}
