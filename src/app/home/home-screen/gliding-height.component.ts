import { Component, ElementRef, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { switchMap, timer } from 'rxjs';
import { observeElementResize } from '../../base/streams';

/** What comes this soon belongs to the first picture of the page, and does not slide. */
const FIRST_PICTURE_MS = 100;

/** Follows the height of its content smoothly: a late notice slides in, and what stands below it does not jump. */
@Component({
  selector: 'app-gliding-height',
  template: '<div #content><ng-content /></div>',
  styles: `
    :host {
      display: block;
      /* With the padding of the content, this leaves room for a focus ring. */
      margin-top: -4px;
      overflow-y: clip;
      transition: height var(--kvd-duration-panel) var(--kvd-ease-in-out);
    }
    div {
      display: flow-root;
      padding-top: 4px;
    }
    @media (prefers-reduced-motion: reduce) {
      :host {
        height: auto !important;
      }
    }
  `,
})
export class GlidingHeightComponent {
  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    timer(FIRST_PICTURE_MS)
      .pipe(
        switchMap(() => observeElementResize(this.content().nativeElement)),
        takeUntilDestroyed(),
      )
      .subscribe(() => (host.style.height = `${this.content().nativeElement.offsetHeight}px`));
  }
}
