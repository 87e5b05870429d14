import { Component } from '@angular/core';

/** The title row of a banner: an element with the attribute `banner-icon`, then the title. */
@Component({
  selector: 'app-banner-header',
  template: '<ng-content select="[banner-icon]" /><h2><ng-content /></h2>',
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
    }

    h2 {
      flex: 1 1 auto;
      min-width: 0;
      margin: 0;
      font-size: min(1.0625rem, 34px);
      font-weight: 500;
      line-height: min(1.375rem, 44px);
      overflow-wrap: break-word;
    }

    :host-context(.has-content-on-top-right-side) {
      padding-right: 24px;
    }
  `,
})
export class BannerHeaderComponent {}

@Component({
  selector: 'app-banner-description',
  template: '<p><ng-content /></p>',
  styles: `
    :host {
      display: block;
      margin-top: 7px;
    }

    p {
      margin: 0;
      font-size: min(0.9375rem, 30px);
      line-height: min(1.25rem, 40px);
      text-align: start;
      overflow-wrap: break-word;
    }
  `,
})
export class BannerDescriptionComponent {}

/** The picture that leads a banner. */
@Component({
  selector: 'app-banner-icon',
  template: '<ng-content />',
  styles: `
    :host {
      display: grid;
      place-items: center;
      flex: none;
      align-self: center;
      max-width: 68px;
      margin-right: 12px;
    }
  `,
})
export class BannerIconComponent {}
