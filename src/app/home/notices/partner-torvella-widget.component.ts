import { Component } from '@angular/core';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { TORVELLA_HEAT_PUMPS } from './home-links';

/** The partner's tile is in English everywhere. */
@Component({
  selector: 'app-partner-torvella-widget',
  imports: [ExternalLinkDirective, SvgSymbolDirective],
  template: `
    <a class="b-widget b-widget--interactive" appExternalLink rel="noopener" lang="en" [href]="address">
      <svg class="pump" appSvgSymbol="heat-pump" aria-hidden="true"></svg>
      <svg class="logo" aria-hidden="true">
        <use href="assets/images/partners/logos/TORVELLA_NEVARIA.svg#nevaria" />
      </svg>
      <!-- eslint-disable-next-line @angular-eslint/template/i18n -- The partner's slogan stays English. -->
      <span class="b-widget__caption">Discover Nevaria</span>
    </a>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
    a {
      text-decoration: none;
    }
    .pump {
      width: 66px;
      height: 56px;
      margin: -6px 0 0 -10px;
      stroke-width: 0.9;
    }
    .logo {
      width: 94px;
      height: 19px;
      margin: auto 0 4px -3px;
    }
  `,
})
export class PartnerTorvellaWidgetComponent {
  protected readonly address = TORVELLA_HEAT_PUMPS;
}
