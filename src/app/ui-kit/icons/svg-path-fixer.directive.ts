import { Directive, ElementRef, afterNextRender, inject } from '@angular/core';

const XLINK = 'http://www.w3.org/1999/xlink';

/**
 * For inline drawings that refer to their own gradients and symbols: the page's base address is its language folder,
 * so a bare "#id" would be looked up there and not in the current page.
 */
@Directive({ selector: 'svg[appSvgPathFixer]' })
export class SvgPathFixerDirective {
  private readonly element = inject<ElementRef<SVGSVGElement>>(ElementRef).nativeElement;

  constructor() {
    afterNextRender(() => this.fix(location.pathname.replace(/\/$/, '')));
  }

  private fix(page: string): void {
    const { style } = this.element;
    const own = /^url\(["']?#([^"')]*)["']?\)/.exec(style.fill);
    if (own) style.fill = `url(${page}#${own[1]})`;
    for (const use of this.element.querySelectorAll('use')) {
      const href = use.getAttributeNS(XLINK, 'href');
      if (href?.startsWith('#')) use.setAttributeNS(XLINK, 'xlink:href', page + href);
    }
    for (const shape of this.element.querySelectorAll('[fill^="url(#"]')) {
      shape.setAttribute('fill', shape.getAttribute('fill')!.replace('url(#', `url(${page}#`));
    }
  }
}
