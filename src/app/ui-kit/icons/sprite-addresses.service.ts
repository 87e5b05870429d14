/*
 * Finds the address from which a sprite file can be loaded. The map names a plain path and a
 * custom property for each file; of() looks in its cache, then in the property, and last falls
 * back on the path.
 */
import { DOCUMENT, Injectable, inject } from '@angular/core';
import type { SvgSpriteFile } from './symbol-names';

/**
 * The Record type makes the compiler demand an entry for each SvgSpriteFile.
 */
export const iconsSpriteMap: Record<SvgSpriteFile, { path: string; cssVariable: string }> = {
  icons: { path: 'assets/icons/sprite/icons.svg', cssVariable: '--iconsSprite' },
  deviceIcons: { path: 'assets/icons/sprite/device-icons.svg', cssVariable: '--deviceIconsSprite' },
  valtryIcons: { path: 'assets/images/valtry/icons-vly.svg', cssVariable: '--valtryIconsSprite' },
  esrIcons: { path: 'assets/images/esr/icons-esr.svg', cssVariable: '--esrIconsSprite' },
  equiraIcons: { path: 'assets/icons/sprite/equira-icons.svg', cssVariable: '--equiraIconsSprite' },
  heatPumpIcons: { path: 'assets/icons/sprite/heat-pump-icons.svg', cssVariable: '--heatPumpIconsSprite' },
  tariffIcons: { path: 'assets/icons/sprite/tariff-icons.svg', cssVariable: '--tariffIconsSprite' },
  sorvoIcons: { path: 'assets/icons/sprite/sorvo-icons.svg', cssVariable: '--sorvoIconsSprite' },
  sorvoUpsellingIcons: {
    path: 'assets/icons/sprite/sorvo-upselling-icons.svg',
    cssVariable: '--sorvoUpsellingIconsSprite',
  },
  domesticHotWaterIcons: {
    path: 'assets/icons/sprite/domestic-hot-water-icons.svg',
    cssVariable: '--domesticHotWaterIconsSprite',
  },
};

/** Built sprite files carry a hash in their name; the style sheet hands their addresses on in custom properties. */
@Injectable({ providedIn: 'root' })
export class SpriteAddresses {
  private readonly document = inject(DOCUMENT);
  private readonly built = new Map<SvgSpriteFile, string>();

  of(file: SvgSpriteFile): string {
    const known = this.built.get(file);
    if (known) return known;
    const { path, cssVariable } = iconsSpriteMap[file];
    // An unset property reads as an empty text, which leads to the fallback below. Backslashes are
    // CSS escapes and don't belong in the address.
    const value = getComputedStyle(this.document.body).getPropertyValue(cssVariable).replaceAll('\\', '');
    // For url("a.svg") group 1 is the quote, which \1 requires again at the end, and group 2 is
    // a.svg.
    const address = /url\((["']?)(.*?)\1\)/.exec(value)?.[2];
    // A page with hundreds of icons should ask for the computed style once, not hundreds of times.
    if (address) this.built.set(file, address);
    // The fallback isn't cached, so a later call looks at the style again.
    return address || path;
  }
}
