import { Directive, input } from '@angular/core';

/** Stands for a product without a picture. */
export const NO_IMAGE = 'assets/images/tendra/no-image.svg';

export function showFallback(image: HTMLImageElement, address: string): void {
  // A fallback that fails, too, would be asked for without end.
  if (image.getAttribute('src') !== address) image.src = address;
}

/** A picture that fails to load shows this address instead. */
@Directive({ selector: 'img[appFallbackImage]', host: { '(error)': 'fallBack($event)' } })
export class FallbackImageDirective {
  readonly appFallbackImage = input.required<string>();

  protected fallBack({ target }: Event): void {
    showFallback(target as HTMLImageElement, this.appFallbackImage());
  }
}
