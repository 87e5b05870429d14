import { ElementRef, Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { observeElementResize } from '../../base/streams';

/** The size of the component's own element, which is 0 by 0 until it has been laid out. */
export function injectElementSize(): Signal<{ width: number; height: number }> {
  const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  return toSignal(
    observeElementResize(element).pipe(map(() => ({ width: element.clientWidth, height: element.clientHeight }))),
    { initialValue: { width: 0, height: 0 }, equal: (a, b) => a.width === b.width && a.height === b.height },
  );
}
