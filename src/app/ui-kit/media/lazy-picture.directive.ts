import { Directive, ElementRef, effect, inject, input } from '@angular/core';
import { NO_IMAGE, showFallback } from './fallback-image.directive';

/** A product's picture in a long list: a placeholder until it comes near the visible part, and when it fails. */
@Directive({ selector: 'img[appLazyPicture]', host: { '(error)': 'showPlaceholder()' } })
export class LazyPictureDirective {
  private readonly image = inject<ElementRef<HTMLImageElement>>(ElementRef).nativeElement;

  readonly appLazyPicture = input<string | null>();
  /** The element that scrolls. */
  readonly lazyPictureRoot = input<Element>();

  constructor() {
    effect((onCleanup) => {
      const address = this.appLazyPicture();
      this.showPlaceholder();
      if (!address) return;
      const observer = new IntersectionObserver(
        (entries) => {
          if (!entries.some(({ isIntersecting }) => isIntersecting)) return;
          this.image.src = address;
          observer.disconnect();
        },
        { root: this.lazyPictureRoot(), rootMargin: '0px 0px 300px 0px', threshold: 0 },
      );
      observer.observe(this.image);
      onCleanup(() => observer.disconnect());
    });
  }

  protected showPlaceholder(): void {
    showFallback(this.image, NO_IMAGE);
  }
}
