/*
 * Checks the two icon directives in rendered pages. The first test follows a symbol from sprite
 * address to reference, size and label; the second follows url and href references inside a
 * drawing while the page address changes. Both change state outside the fixture, on the body's
 * style or the window's history.
 */
import { Location } from '@angular/common';
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SvgPathFixerDirective } from './svg-path-fixer.directive';
import { SvgSymbolDirective } from './svg-symbol.directive';
import type { SymbolName } from './symbol-names';

@Component({
  imports: [SvgSymbolDirective],
  template: `
    <svg id="bound" [appSvgSymbol]="symbol()" appSvgSize="68px"></svg>
    <svg id="other" appSvgSymbol="electricity-tariff" appSvgSpriteFile="tariffIcons"></svg>
    <svg id="back" class="rotate180" appSvgSymbol="arrow-right"></svg>
    <svg id="labelled" aria-label="Own label" appSvgSymbol="close-button"></svg>
  `,
})
class IconsComponent {
  /**
   * Starts with a symbol that has no entry in the label map, so its label is the bare name.
   */
  readonly symbol = signal<SymbolName>('hot-water-on');
}

describe('appSvgSymbol', () => {
  // The body outlives each test, so the property would otherwise leak into later ones.
  afterEach(() => document.body.style.removeProperty('--iconsSprite'));

  it('refers to the built sprite file, else to the fixed path, and follows the symbol', async () => {
    // Has to be set before the component is created. Only the general sprite gets a property, so
    // the tariff icon below shows the fallback to the fixed path.
    document.body.style.setProperty('--iconsSprite', `url("./media/icons-V3G2DO3A.svg")`);
    const fixture = TestBed.createComponent(IconsComponent);
    await fixture.whenStable();
    const icon = (id: string) => (fixture.nativeElement as HTMLElement).querySelector<SVGElement>(`#${id}`)!;
    // The :only-child selector matches nothing if an old use element is left beside the new one,
    // and href then gives undefined.
    const href = (id: string) => icon(id).querySelector(':only-child')?.getAttribute('xlink:href');

    expect(href('bound')).toBe('./media/icons-V3G2DO3A.svg#hot-water-on');
    expect(icon('bound').style.width).toBe('68px');
    expect(href('other')).toBe('assets/icons/sprite/tariff-icons.svg#electricity-tariff');

    fixture.componentInstance.symbol.set('close-button');
    await fixture.whenStable();
    expect(href('bound')).toBe('./media/icons-V3G2DO3A.svg#close-button');
    // The drawing has followed to close-button, but the label set for the first symbol is kept.
    expect(icon('bound').getAttribute('aria-label')).toBe('hot-water-on');

    expect(href('back')).toContain('#arrow-right');
    expect(icon('back').dataset['symbolName']).toBe('back-button');
    expect(icon('back').getAttribute('aria-label')).toBe('Back');
    expect(icon('labelled').getAttribute('aria-label')).toBe('Own label');
    // A labelled svg is left before the symbol name is written, so the data attribute is missing
    // too.
    expect(icon('labelled').dataset['symbolName']).toBeUndefined();
  });
});

@Component({
  imports: [SvgPathFixerDirective],
  template: `
    <svg appSvgPathFixer style="fill: url(#houseGradient)">
      <use xlink:href="#a" />
      <path fill="url(#b)" />
      <path fill="red" />
    </svg>
  `,
})
class DrawingComponent {}

it('appSvgPathFixer leads references to the current page, also after the address has changed', async () => {
  // The trailing slash is there on purpose: the expected references below begin with /en/home,
  // without it.
  history.replaceState(null, '', '/en/home/');
  const fixture = TestBed.createComponent(DrawingComponent);
  await fixture.whenStable();
  const svg = (fixture.nativeElement as HTMLElement).querySelector('svg')!;
  // The quotes are optional in the pattern because a style may be read back with or without them.
  expect(svg.style.fill).toMatch(/^url\("?\/en\/home#houseGradient"?\)$/);
  expect(svg.querySelector('use')!.getAttribute('xlink:href')).toBe('/en/home#a');
  expect(Array.from(svg.querySelectorAll('path'), (path) => path.getAttribute('fill'))).toEqual([
    'url(/en/home#b)',
    'red',
  ]);

  // Angular's own location is a mock here, so the window's follows by hand.
  history.replaceState(null, '', '/en/home/room?animate=true');
  // This serves only as the signal. The expected values hold /en and the query, which only the
  // window's address has, so the window must be changed first. Nothing is awaited afterwards: the
  // references have to be rewritten at once.
  TestBed.inject(Location).go('/home/room');
  expect(svg.style.fill).toContain('/en/home/room?animate=true#houseGradient');
  expect(svg.querySelector('use')!.getAttribute('xlink:href')).toBe('/en/home/room?animate=true#a');
  expect(svg.querySelector('path')!.getAttribute('fill')).toBe('url(/en/home/room?animate=true#b)');
});
