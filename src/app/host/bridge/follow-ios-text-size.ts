import { Subscription } from 'rxjs';
import { observeElementResize } from '../../base/streams';

/** Text in the system font is 17 px high at the phone's normal text size; ours is 16 px and grows with it. */
export const rootFontSize = (probeHeight: number): number => Math.max(16, Math.round((16 / 17) * probeHeight));

export function followIosTextSize(): Subscription | undefined {
  const probe = document.querySelector('.aria-font-size-check');
  if (!probe) return undefined;
  return observeElementResize(probe).subscribe((box) => {
    const height = box?.height ?? probe.getBoundingClientRect().height;
    if (height > 0) document.documentElement.style.fontSize = `${rootFontSize(height)}px`;
  });
}
