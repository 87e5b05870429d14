import { Location } from '@angular/common';
import { DestroyRef, Directive, ElementRef, afterNextRender, inject } from '@angular/core';

const XLINK = 'http://www.w3.org/1999/xlink';

/**
 * For inline drawings that refer to their own gradients and symbols: the page's base address is its language folder,
 * so a bare "#id" would be looked up there and not in the current page. The references follow the address, because the
 * browser would fetch the page that was left as if it were a picture.
 */
@Directive({ selector: 'svg[appSvgPathFixer]' })
export class SvgPathFixerDirective {
  private readonly element = inject<ElementRef<SVGSVGElement>>(ElementRef).nativeElement;
  /** The page that the references lead to, empty while they are bare. */
  private page = '';

  constructor() {
    const address = inject(Location);
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      this.fix();
      destroyRef.onDestroy(address.onUrlChange(() => this.fix()));
    });
  }

  private fix(): void {
    const from = `${this.page}#`;
    this.page = location.pathname.replace(/\/$/, '') + location.search;
    const lead = (address: string) => `${this.page}#${address.slice(from.length)}`;

    const { style } = this.element;
    const own = /^url\(["']?([^"')]*)["']?\)/.exec(style.fill)?.[1];
    if (own?.startsWith(from)) style.fill = `url(${lead(own)})`;
    for (const use of this.element.querySelectorAll('use')) {
      const href = use.getAttributeNS(XLINK, 'href');
      if (href?.startsWith(from)) use.setAttributeNS(XLINK, 'xlink:href', lead(href));
    }
    for (const shape of this.element.querySelectorAll('[fill]')) {
      const fill = shape.getAttribute('fill')!;
      if (fill.startsWith(`url(${from}`)) shape.setAttribute('fill', `url(${lead(fill.slice(4))}`);
    }
  }
}
