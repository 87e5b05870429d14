/*
 * Draws a translucent, blurring sheet with an offer of the subscription, and leads to the
 * subscription when its button is clicked. The brand decides both the logo and the name that is
 * put into the texts. Everything but the sheet itself waits for the brand. The sheet scrolls up
 * and down when the offer is taller than the space, and leaves sideways touches to scripts.
 */
import { Component, inject } from '@angular/core';
import { assistBrand } from '../../../core/skills/assist-brand';
import { PublicSorvoService } from '../../../core/skills/public-sorvo.service';
import { VelinoLogoComponent } from '../../../ui-kit/brand/velino-logo.component';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { KivoIconSorvoComponent } from '../../../ui-kit/icons/inline/kivo-icon-sorvo.component';

/** Lies over a past day in a home without the subscription. */
@Component({
  selector: 'app-climate-report-zv-upselling',
  imports: [ButtonComponent, KivoIconSorvoComponent, VelinoLogoComponent],
  template: `
    @if (brand(); as brand) {
      @let name = brand.name;
      <div class="offer">
        @if (brand.type === 'velino') {
          <app-velino-logo size="40" aria-hidden="true" />
        } @else {
          <kivo-icon-sorvo aria-hidden="true" />
        }
        <h2 i18n>Build your Climate History with {{ name }}</h2>
        <p i18n>
          Get {{ name }} to save one year of heating data history, indoor temperature and humidity trends among many
          other smart features that enhance your kivo⁠° thermostats.
        </p>
        <p i18n>
          After subscribing, <b>you’ll instantly unlock the last 7 days of history</b>, and data recording for up to one
          year will begin.
        </p>
        <button type="button" kivoButton i18n (click)="goToSubscription()">Get {{ name }}</button>
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      padding: 12px 24px 16px;
      overflow: hidden auto;
      background: rgb(255 255 255 / 0.6);
      -webkit-backdrop-filter: blur(8px);
      backdrop-filter: blur(8px);
      touch-action: pan-y pinch-zoom;
      -webkit-user-select: none;
      user-select: none;
    }
    :host-context([data-theme='dark']) {
      background: rgb(0 0 0 / 0.6);
    }
    .offer {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 12px;
      max-width: min(38rem, 100%);
      margin: auto;
      text-align: center;
      overflow-wrap: anywhere;
    }
    kivo-icon-sorvo {
      font-size: 40px;
    }
    h2 {
      font: var(--kvd-text-headline);
    }
    b {
      font-weight: 600;
    }
    button {
      width: auto;
      margin-top: 4px;
    }
  `,
})
export class ClimateReportZvUpsellingComponent {
  private readonly publicSorvoService = inject(PublicSorvoService);
  /**
   * The template reads this as a signal. While it holds nothing, the blur still covers what lies
   * beneath, but there is no heading, text or button. A type other than 'velino' gets the icon of
   * the else branch.
   */
  protected readonly brand = assistBrand();

  protected goToSubscription(): void {
    // The click does not wait for the result, and nothing here depends on when the navigation
    // ends.
    void this.publicSorvoService.gotoAssistRoute(false, false, true);
  }
}
