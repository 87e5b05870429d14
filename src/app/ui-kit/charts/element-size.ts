import { ElementRef, Signal, afterNextRender, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { observeElementResize } from '../../base/streams';

/** The size of the component's own element, which is 0 by 0 until it has been laid out. */
export function injectElementSize(): Signal<{ width: number; height: number }> {
  const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const size = signal({ width: 0, height: 0 }, { equal: (a, b) => a.width === b.width && a.height === b.height });
  const measure = (): void => size.set({ width: element.clientWidth, height: element.clientHeight });
  // The observer would tell the first size only when a frame without the drawing is already on its way.
  afterNextRender({ read: measure });
  observeElementResize(element).pipe(takeUntilDestroyed()).subscribe(measure);
  return size.asReadonly();
}
