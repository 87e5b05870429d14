/*
 * Turns a partner's code into the path of its logo, which for some partners depends on the
 * language or the dark theme.
 */
import { Injectable } from '@angular/core';
import { languageFromLocale } from '../../base/languages';

const LOGOS = 'assets/images/partners/logos/';

@Injectable({ providedIn: 'root' })
export class PartnerLogoService {
  /** Empty for a partner without a logo. */
  getPartnerImagePath(partner: string, locale: unknown, dark: boolean): string {
    switch (partner) {
      case 'GARDEXA':
        // The locale fr-FR gives GARDEXA_FR.svg, and pt-PT gives GARDEXA_EN.svg.
        return `${LOGOS}GARDEXA_${languageFromLocale(locale).toUpperCase()}.svg`;
      case 'FLAMARIA':
        return `${LOGOS}FLAMARIA${dark ? '_DARK' : ''}.svg`;
      case 'KORVINGER':
      case 'KALDERO':
      case 'TORVELLA':
        return `${LOGOS}${partner}.svg`;
      default:
        return '';
    }
  }
}
