/*
 * Shows the partner who asks for the data and sends the user's agreement to the backend. The
 * partner's name drives everything: the partner record and the logo are derived from it, and the
 * grant is made for it. After a successful grant the parent is told first and the home is then
 * reloaded, while a failure leaves the component as it was.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { finalize, switchMap } from 'rxjs';
import { languageFromPath } from '../../../base/languages';
import { DATA_PROTECTION_POLICY } from '../../../base/legal-pages';
import { PartnerLogoService } from '../../../core/care/partner-logo.service';
import { PartnersService } from '../../../core/care/partners.service';
import { HomeFacade } from '../../../core/home/home.facade';
import { HomeService } from '../../../core/home/home.service';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { MessagePageComponent } from '../../../ui-kit/panel/message-page.component';
import { ColorThemeService } from '../../../ui-kit/theme/color-theme.service';

/** The partner through whom the home came asks to see the home's data. */
@Component({
  selector: 'app-data-sharing-consent',
  imports: [ButtonComponent, ExternalLinkDirective, MessagePageComponent],
  templateUrl: './data-sharing-consent.component.html',
  styleUrl: './data-sharing-consent.component.css',
})
export class DataSharingConsentComponent {
  private readonly homeService = inject(HomeService);
  private readonly homeFacade = inject(HomeFacade);
  private readonly partnersService = inject(PartnersService);
  private readonly logos = inject(PartnerLogoService);

  readonly partnerName = input.required<string>();
  readonly isCloseable = input(true);
  /** The user has agreed, and the backend knows. */
  readonly continued = output<void>();
  readonly closed = output<void>();

  protected readonly policy = DATA_PROTECTION_POLICY;
  protected readonly isSubmitting = signal(false);
  /**
   * `toObservable` reads the name in an effect, when the required input is set; reading it during
   * construction would throw. The value is `undefined` until the first answer, and a changed name
   * drops a lookup still running.
   */
  protected readonly partner = toSignal(
    toObservable(this.partnerName).pipe(switchMap((name) => this.partnersService.getPartner(name))),
  );
  /**
   * Until the theme reports, the logo for the light theme is used.
   */
  private readonly isDark = toSignal(inject(ColorThemeService).isDark$, { initialValue: false });
  protected readonly logo = computed(() =>
    this.logos.getPartnerImagePath(this.partnerName(), languageFromPath(), this.isDark()),
  );

  protected accept(): void {
    this.isSubmitting.set(true);
    // `finalize` runs on completion and on error, so the submitting state ends either way.
    this.homeService
      .grantDataSharingConsent(this.partnerName())
      .pipe(finalize(() => this.isSubmitting.set(false)))
      .subscribe({
        next: () => {
          this.continued.emit();
          // The home's record now names the partner.
          this.homeFacade.refreshHome();
        },
        // The empty handler keeps RxJS from reporting the failure as unhandled. `continued` is not
        // emitted, so the user can try again.
        error: () => undefined,
      });
  }
}
