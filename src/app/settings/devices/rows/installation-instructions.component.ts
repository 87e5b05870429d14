/*
 * Shows a row that leads to the instructions, with a hint that depends on whether the device
 * category needs wiring. The row carries one mark at most: the next step, asked for by a query
 * parameter, goes before the required mounting. A press takes one of two ways, chosen by a feature
 * flag: a web address, or the installation page of ShownDevice with a loading state until that
 * call has settled.
 */
import { Component, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { needsNoWiring } from '../../../core/devices/device-models';
import { FEATURE_FLAG_TOKENS } from '../../../core/home/feature-flags';
import { WebViewService } from '../../../host/bridge/web-view.service';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { ShownDevice } from '../page/shown-device.service';

/** Homes that take part in the user test get the instructions of the installer app. */
const USER_TEST_LINK = 'https://installer.kivo.example/user-test/mounting';

@Component({
  selector: 'app-installation-instructions',
  imports: [ListComponent, ListItemComponent, SvgSymbolDirective],
  template: `
    <app-list>
      <app-list-item interactive arrow [loading]="isLoading()" (click)="open()">
        <svg icon appSvgSymbol="instructions" aria-hidden="true"></svg>
        <span primary-text i18n>Installation Instructions</span>
        @if (query()['highlightInstructions']) {
          <svg item-data class="info" appSvgSymbol="info-icon" role="img" i18n-aria-label aria-label="Next step"></svg>
        } @else if (displayMountingRequired()) {
          <svg
            item-data
            class="fault"
            appSvgSymbol="wrench"
            role="img"
            i18n-aria-label
            aria-label="Mounting required"
          ></svg>
        }
      </app-list-item>
    </app-list>
    @if (needsNoWiring(deviceCategory())) {
      <p class="settings-hint" i18n>Find instructions for mounting your kivo&#8288;° device.</p>
    } @else {
      <p class="settings-hint" i18n>Find instructions for mounting and wiring your kivo&#8288;° device.</p>
    }
  `,
  styles: `
    .info {
      color: var(--color-focus);
    }
    .fault {
      color: var(--color-error);
    }
  `,
  host: { class: 'settings-section' },
})
export class InstallationInstructionsComponent {
  private readonly shown = inject(ShownDevice);
  private readonly webView = inject(WebViewService);
  /**
   * Undefined until the flag has emitted. open() treats that like false, so an early press goes to
   * the installation page.
   */
  private readonly isInUserTest = toSignal(inject(FEATURE_FLAG_TOKENS.FIGMA_USER_TEST_MOUNTING));

  readonly deviceCategory = input.required<string>();
  readonly displayMountingRequired = input(false);

  protected readonly needsNoWiring = needsNoWiring;
  /**
   * requireSync throws unless a value is there at once. The router's queryParams emit on
   * subscription, so the template needs no check for undefined.
   */
  protected readonly query = toSignal(inject(ActivatedRoute).queryParams, { requireSync: true });
  protected readonly isLoading = signal(false);

  protected open(): void {
    if (this.isInUserTest()) return this.webView.openUrl(USER_TEST_LINK);
    // Drops a second press while the first call is still running.
    if (this.isLoading()) return;
    this.isLoading.set(true);
    // The flag is cleared on success and on failure alike. Otherwise a failed call would leave the
    // row loading and deaf to further presses.
    void this.shown.open('installation', { context: 'installation' }).finally(() => this.isLoading.set(false));
  }
}
