/*
 * Draws a sprite symbol into the svg it sits on and gives that svg an accessible name. One effect
 * reads the inputs, stores the address of the sprite file, then draws and labels, and it runs
 * again when an input changes. The address has to be stored before draw, which builds the
 * reference from it.
 */
import { Directive, ElementRef, effect, inject, input } from '@angular/core';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';
import { SpriteAddresses } from './sprite-addresses.service';
import type { SvgSpriteFile, SymbolName } from './symbol-names';
import { svgSymbolToAriaLabelMap } from './svg-symbol-labels';

const SVG = 'http://www.w3.org/2000/svg';
const XLINK = 'http://www.w3.org/1999/xlink';

/** In units of the 24-pixel grid, so that the line stays near 2 px at every size; the icon components do the same in CSS. */
function lineWidth(size: number): number {
  // The smaller of two straight lines wins, and they cross near 24 px. At 24 px the result is 1.75
  // grid units; at 68 px it is 2.2724 * 24 / 68, about 0.80.
  return (Math.min(0.7 + 0.0437 * size, 1.47 + 0.0118 * size) * 24) / size;
}

/** `<svg appSvgSymbol="boost" />` draws a symbol of a sprite file. Colour: `color`. Size: `appSvgSize` or CSS, else 24 px. */
@Directive({ selector: 'svg[appSvgSymbol]', host: { class: 'kivo-icon' } })
export class SvgSymbolDirective {
  readonly appSvgSymbol = input.required<SymbolName>();
  readonly appSvgSpriteFile = input<SvgSpriteFile>('icons');
  readonly appSvgSize = input<string>();

  private readonly element = inject<ElementRef<SVGSVGElement>>(ElementRef).nativeElement;
  private readonly addresses = inject(SpriteAddresses);
  private readonly osName = inject(AppVersionOsAndBundleService).osName;
  private computedSvgPath = '';

  constructor() {
    effect(() => {
      const symbol = this.appSvgSymbol();
      this.computedSvgPath = this.addresses.of(this.appSvgSpriteFile());
      this.draw(symbol, this.appSvgSize());
      this.label(symbol);
    });
  }

  private draw(symbol: SymbolName, size: string | undefined): void {
    const use = this.element.ownerDocument.createElementNS(SVG, 'use');
    use.setAttributeNS(XLINK, 'xlink:href', `${this.computedSvgPath}#${symbol}`);
    // Replaces the earlier use element, so a changed symbol does not pile up on the old one.
    this.element.replaceChildren(use);
    if (size) {
      this.element.style.width = size;
      this.element.style.height = size;
      // Only pixel sizes can be turned into a width here; with other units the stroke is left to
      // CSS.
      if (size.endsWith('px')) this.element.style.strokeWidth = lineWidth(parseFloat(size)).toFixed(2);
    }
  }

  private label(symbol: SymbolName): void {
    // A label from the template wins. The one set below counts too on later runs, so the name
    // stays that of the first symbol drawn.
    if (this.element.hasAttribute('aria-label')) return;
    // An arrow turned by the rotate180 class points back, so it takes the back button's name while
    // the drawing stays arrow-right.
    const name = symbol === 'arrow-right' && this.element.classList.contains('rotate180') ? 'back-button' : symbol;
    this.element.setAttribute('data-symbol-name', name);
    this.element.setAttribute('aria-label', svgSymbolToAriaLabelMap(this.osName)[name] ?? name);
  }
}
