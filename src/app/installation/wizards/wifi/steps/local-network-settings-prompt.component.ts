/*
 * Asks the user to allow local network access, which is granted outside the app. The page has two
 * halves that don't know of each other: the button asks the host to open the settings, and the
 * app's hidden status tells when the user is back. Any return to the app therefore counts, even
 * one without a press of the button, and whether access was granted isn't checked here.
 */
import { Component, inject } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { filter, map, skip } from 'rxjs';
import { AppHiddenStatusService } from '../../../../base/app-hidden-status.service';
import { WebViewService } from '../../../../host/bridge/web-view.service';
import { ButtonComponent } from '../../../../ui-kit/buttons/button.component';
import { ThemedImageDirective } from '../../../../ui-kit/media/themed-image.directive';
import { WizardPageComponent } from '../wizard-page.component';

/** Sends the user to the phone's settings, and reports when they come back. */
@Component({
  selector: 'app-local-network-settings-prompt',
  imports: [ButtonComponent, ThemedImageDirective, WizardPageComponent],
  template: `
    <app-wizard-page i18n-heading heading="Enable local network communication">
      <img
        picture
        src="assets/images/installation/local-network/local-network-icon.svg"
        width="46"
        height="46"
        i18n-alt
        alt="Local Network Icon"
      />
      <p i18n>
        To complete the device configuration, kivo&#x2060;° needs to scan your local network to verify the connection.
      </p>
      <p i18n>
        To continue with the setup, open your smartphone’s settings and allow communication on the local network.
      </p>
      <img
        class="setting"
        appThemedImage
        src="assets/images/installation/local-network/local-network-settings.png"
        i18n-alt
        alt="Local Network Settings"
      />
      <button kivoButton type="button" (click)="openSettings()" i18n>Open settings</button>
    </app-wizard-page>
  `,
  styles: `
    .setting {
      display: block;
      max-width: 100%;
      max-height: 52px;
      margin: 24px auto 0;
    }
  `,
})
export class LocalNetworkSettingsPromptComponent {
  private readonly webView = inject(WebViewService);

  /** The first report is the present state. */
  readonly navigateBackToPreviousStep = outputFromObservable(
    inject(AppHiddenStatusService).isAppHidden$.pipe(
      filter((isHidden) => !isHidden),
      skip(1),
      map(() => undefined),
    ),
  );

  /**
   * The message says nothing about what the user does in the settings, so its promise is ignored
   * and the return is awaited through `navigateBackToPreviousStep`. For a visible app the hidden
   * status runs false, true, false: the filter drops the true, `skip(1)` drops the first false,
   * and the last one gives a single event.
   */
  protected openSettings(): void {
    void this.webView.sendMessageToMobile('openSystemSettings');
  }
}
