/*
 * Shows a code to scan and a linked badge for each of the two stores. The links come from the
 * shared listings and the badges from the language in the path, while the codes are fixed images.
 * A changed listing therefore reaches the links but not the codes.
 */
import { Component } from '@angular/core';
import { languageFromPath } from '../../base/languages';
import { STORE_LISTINGS } from '../../base/store-listings';

/** The phone app's entries in both stores, as badges and as codes to scan. */
@Component({
  selector: 'app-store-links',
  template: `
    <!-- eslint-disable no-restricted-syntax -- The stores have one name in all languages. -->
    <div class="store">
      <img src="assets/images/app-store/apple-store-qr-code.svg" alt="QR-Code Apple Store" />
      <a class="app-store-link" [href]="listings.IOS" target="_blank" rel="noopener">
        <img [src]="'assets/images/app-store/apple_' + locale + '.svg'" alt="App Store" />
      </a>
    </div>
    <div class="store">
      <img src="assets/images/app-store/google-play-qr-code.svg" alt="QR-Code Google Play" />
      <a class="play-store-link" [href]="listings.ANDROID" target="_blank" rel="noopener">
        <img [src]="'assets/images/app-store/google_' + locale + '.png'" alt="Google Play" />
      </a>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
    }
    .store {
      display: flex;
      gap: 8px;
      align-items: center;
      width: 205px;
      padding-block: 12px;
    }
    .store > img {
      width: 53px;
      height: 53px;
    }
    a img {
      display: block;
      height: 40px;
    }
    .app-store-link {
      margin-inline-end: 24px;
    }
  `,
})
export class StoreLinksComponent {
  protected readonly listings = STORE_LISTINGS;
  /**
   * Part of the badges' file names, which are in lower case: `DE` leads to `apple_de.svg` and
   * `google_de.png`. Each language needs both files. It is read once, when the component is
   * created.
   */
  protected readonly locale = languageFromPath().toLowerCase();
}
