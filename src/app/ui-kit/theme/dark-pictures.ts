import { Observable } from 'rxjs';

const isOurs = ({ src }: HTMLImageElement): boolean => /\/assets\/.+\.svg(#dark)?$/.test(src);

/**
 * Pictures follow the colour scheme of their page by themselves, but not in Safari, nor in any other browser on an
 * iPhone. There the address has to name the dark colours.
 */
export function darkenPicturesInSafari(isDark$: Observable<boolean>): void {
  if (!navigator.vendor.startsWith('Apple')) return;
  let isDark = false;
  const follow = (image: HTMLImageElement): void => {
    const address = image.src.replace('#dark', '') + (isDark ? '#dark' : '');
    if (isOurs(image) && image.src !== address) image.src = address;
  };
  isDark$.subscribe((dark) => {
    isDark = dark;
    for (const image of document.images) follow(image);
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
