/*
 * Tells the user who provides the app and links to that provider's terms and privacy policy. A
 * single computed flag picks both the wording and the pages, from the app's bundle and the partner
 * of the home. The home comes in as a signal, so text and links can still switch after the page
 * has appeared.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { languageFromPath } from '../../base/languages';
import { KALDERO_LEGAL_PAGES, makerLegalPages } from '../../base/legal-pages';
import { HomeFacade } from '../../core/home/home.facade';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';
import { QueryParamService } from '../../host/navigation/query-param.service';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { FullscreenViewComponent } from '../../ui-kit/panel/fullscreen-view.component';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';

/** Who provides the application, and on which terms. Kaldero's customers have Kaldero's. */
@Component({
  selector: 'app-legal',
  imports: [ExternalLinkDirective, FullscreenViewComponent, ListComponent, ListItemComponent, SettingsPageComponent],
  template: `
    <kivo-fullscreen-view>
      <app-settings-page i18n-titleText titleText="Legal">
        @if (isKalderoApp()) {
          <p class="settings-text" i18n>
            Kaldero provides this app to you, with technology from kivo⁠°. Kaldero’s terms and privacy policy apply.
          </p>
        } @else {
          <p class="settings-text" i18n>
            kivo⁠° provides this app to you. These documents say how you may use it and what happens to your data.
          </p>
        }
        <app-list>
          <app-list-item appExternalLink interactive arrow [href]="pages().termsAndConditions">
            <span primary-text i18n>Terms and conditions</span>
          </app-list-item>
          <app-list-item appExternalLink interactive arrow [href]="pages().privacyPolicy">
            <span primary-text i18n>Privacy policy</span>
          </app-list-item>
        </app-list>
      </app-settings-page>
    </kivo-fullscreen-view>
  `,
  styles: 'app-list { container: rows / inline-size; }',
})
export class LegalComponent {
  /**
   * Undefined until a home arrives, and for that time the bundle alone decides.
   */
  private readonly home = toSignal(inject(HomeFacade).home$);
  /**
   * The address takes precedence over what the host reports. The bundle is read once, when the
   * page is created, and the fallback applies only if the parameter is null or undefined.
   */
  private readonly bundle = inject(QueryParamService).get('bundle') ?? inject(AppVersionOsAndBundleService).appBundle;

  /**
   * One match is enough: another bundle together with a home of this partner gives true, and so
   * does the partner's bundle without any home. The comparison is exact, including upper case.
   */
  protected readonly isKalderoApp = computed(() => [this.bundle, this.home()?.partner].includes('KALDERO'));
  /**
   * The maker's pages depend on the language in the address, while the partner has one fixed set
   * for all languages.
   */
  protected readonly pages = computed(() =>
    this.isKalderoApp() ? KALDERO_LEGAL_PAGES : makerLegalPages(languageFromPath()),
  );
}
