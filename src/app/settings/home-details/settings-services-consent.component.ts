/*
 * Chooses between two views by the partner's name. With a partner, the consent view is embedded
 * and its closing leaves the page. Without one, a settings page covers three states: a skeleton
 * while there is no home, a failure with a retry, and the note that no partner looks after the
 * home.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ServicesConsentComponent } from '../../background/consent/services-consent/services-consent.component';
import { consentPartner } from '../../core/home/consents';
import { HomeFacade } from '../../core/home/home.facade';
import { CanGoBackService } from '../../host/navigation/can-go-back.service';
import { injectLeave } from '../../host/navigation/leave';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';

/** Where a consent to the partner's remote maintenance is given or taken back. */
@Component({
  selector: 'app-settings-services-consent',
  imports: [ServicesConsentComponent, SettingsPageComponent, SvgSymbolDirective],
  template: `
    @if (partnerName(); as partner) {
      <app-services-consent
        [partnerName]="partner"
        [isEmbedded]="true"
        [isCloseable]="false"
        [showAcceptButton]="false"
        [hasBackButton]="canGoBack()"
        (closed)="leave()"
      />
    } @else {
      <app-settings-page
        i18n-titleText
        titleText="Remote maintenance"
        back="whenPossible"
        [skeleton]="!home()"
        [failed]="hasFailed()"
        (retry)="homeFacade.loadHome()"
      >
        <div class="settings-empty">
          <span class="icon-in-rings" aria-hidden="true"><svg appSvgSymbol="remote-maintenance"></svg></span>
          <h2 i18n>No partner looks after this home</h2>
        </div>
      </app-settings-page>
    }
  `,
})
export class SettingsServicesConsentComponent {
  protected readonly homeFacade = inject(HomeFacade);
  protected readonly canGoBack = inject(CanGoBackService).createCanGoBackSignal();
  protected readonly leave = injectLeave();
  /**
   * Undefined until the first value arrives, which the page takes as not failed.
   */
  protected readonly hasFailed = toSignal(this.homeFacade.hasHomeLoadFailed$);
  /**
   * Undefined at first, which the template shows as a skeleton. This keeps the note about a
   * missing partner from appearing before the home is known.
   */
  protected readonly home = toSignal(this.homeFacade.home$);
  /**
   * Computed from the home, so the view switches by itself once a home with a partner arrives or
   * the partner changes.
   */
  protected readonly partnerName = computed(() => consentPartner(this.home()));
}
