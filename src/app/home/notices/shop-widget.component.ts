import { Component, inject } from '@angular/core';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { ShopWidgetService } from './dismissible-widgets.service';
import { shopUrl } from './home-links';
import { NoZoneCardComponent } from './no-zone-card.component';

@Component({
  selector: 'app-shop-widget',
  imports: [ButtonComponent, NoZoneCardComponent, SvgSymbolDirective],
  template: `
    <app-no-zone-card (closed)="dismissWidget()">
      <h2 i18n>Don't have kivo⁠° yet?</h2>
      <img src="assets/images/kivoProductPortfolio_3x.png" alt="" width="1050" height="367" />
      <a kivoButton="secondary" target="_blank" rel="noopener" [href]="shopUrl">
        <svg appSvgSymbol="cart" appSvgSize="20px" aria-hidden="true"></svg>
        <span i18n>Get kivo⁠°</span>
      </a>
    </app-no-zone-card>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
    img {
      width: 100%;
      height: auto;
    }
    /* By night the devices are dark with bright lines, as all product pictures are. */
    :host-context([data-theme='dark']) img {
      filter: grayscale(1) invert(0.88);
    }
  `,
})
export class ShopWidgetComponent {
  private readonly widget = inject(ShopWidgetService);
  protected readonly shopUrl = shopUrl();

  protected dismissWidget(): void {
    this.widget.dismissWidget();
  }
}
