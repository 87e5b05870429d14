/*
 * Shows whether the home has a linked customer number and lets the user link or unlink one. The
 * state of the link comes from the features facade, and this class changes it only by asking the
 * facade to update. Unlinking goes through a dialog, whose progress is kept in the deletion
 * signal.
 */
import { Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { isEmpty } from 'rxjs';
import { TariffFeaturesFacade } from '../../core/tariffs/tariff-features.facade';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { TariffLinkingApiService } from '../linking/tariff-linking-api.service';
import { DeleteAccountLinkDialogComponent } from './delete-account-link-dialog.component';

/** Tells whether the supplier's customer number is linked. Its owner can unlink it. */
@Component({
  selector: 'app-tariff-settings',
  imports: [ButtonComponent, DeleteAccountLinkDialogComponent, SettingsPageComponent],
  templateUrl: './tariff-settings.component.html',
  styles: `
    :host {
      display: block;
      height: 100%;
    }
    div {
      container-type: inline-size;
    }
    img {
      display: block;
      max-width: 100%;
      height: auto;
      margin: 8px auto 24px;
    }
    h2 {
      margin-bottom: 8px;
      font: var(--kvd-text-title-2);
      letter-spacing: -0.02em;
      overflow-wrap: anywhere;
      hyphens: auto;
    }
    /* Beside the text, as on the pages of the skills. */
    @container (min-width: 600px) {
      img {
        float: right;
        margin: 0 0 0 32px;
      }
      p {
        max-width: 480px;
      }
    }
  `,
})
export class TariffSettingsComponent {
  private readonly api = inject(TariffLinkingApiService);
  private readonly features = inject(TariffFeaturesFacade);
  private readonly goTo = inject(GoToNavigator);

  protected readonly settingsPath = inject(NavigationHelper).settingsPath();
  /**
   * Undefined until the facade has emitted. The constructor therefore compares with false, so that
   * an unknown state does not trigger an update.
   */
  protected readonly isAccountLinkedToHome = toSignal(this.features.isAccountLinkedToHome$);
  protected readonly isAccountOwner = toSignal(this.features.isAccountOwner$);
  protected readonly showConfirmDeleteDialog = signal(false);
  /**
   * Goes from idle to running, then back to idle on success or to failed. A failed deletion can be
   * started again.
   */
  protected readonly deletion = signal<'idle' | 'running' | 'failed'>('idle');

  constructor() {
    // The link may have been confirmed in another window, or the last fetch may have failed.
    if (this.isAccountLinkedToHome() === false) this.features.updateFeatures();
  }

  protected addTariff(): void {
    void this.goTo.startTariffLinking('settings');
  }

  protected deleteAccountLink(): void {
    // A second confirmation during the request would otherwise send another one.
    if (this.deletion() === 'running') return;
    this.deletion.set('running');
    // isEmpty turns the answer into one boolean: false as soon as a value arrives, true if the
    // stream completes without one. The second case counts as a failure.
    this.api
      .deleteAccountLink()
      .pipe(isEmpty())
      .subscribe((hasFailed) => {
        // Leaves the dialog open, so that the failure can be seen in it.
        if (hasFailed) return this.deletion.set('failed');
        // The signals above learn of the unlinking only through this update.
        this.features.updateFeatures();
        this.closeDialog();
      });
  }

  protected closeDialog(): void {
    this.showConfirmDeleteDialog.set(false);
    // Clears a failure, so that the dialog does not open with an old error next time.
    this.deletion.set('idle');
  }
}
