/*
 * Lets the user pick one of the networks that were found and enter its password. The two fields
 * write straight into `network` and `password`, and `selection` combines them into a result that
 * exists just when the entry is complete. The Connect button and `submit` both rely on it, so an
 * incomplete entry is never emitted. Searching again is left to the parent, which passes the new
 * list in through `wifiNetworks`.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import type { WifiNetwork } from '../../../../host/bridge/host-messages';
import { SelectedWifi, isOpenNetwork } from '../../shared/device-wifi.service';
import { WifiNetworkSelectComponent } from '../../shared/wifi-network-select.component';
import { WifiPasswordFieldComponent } from '../../shared/wifi-password-field.component';
import { STEP_PARTS, WizardStep } from './wizard-step';

/**
 * The Connect button stands outside the form and belongs to it by id, so its `form` attribute and
 * the form's `id` must stay the same.
 */
@Component({
  selector: 'app-wifi-selection',
  imports: [STEP_PARTS, WifiNetworkSelectComponent, WifiPasswordFieldComponent],
  template: `
    @let hasNetworks = wifiNetworks().length > 0;
    <app-wizard-page i18n-heading heading="Choose your Wi-&#x2060;Fi network">
      @if (hasNetworks) {
        <form id="wifi-selection" (submit)="submit($event)">
          <app-wifi-network-select [networks]="wifiNetworks()" [(value)]="network" />
          @if (needsPassword()) {
            <app-wifi-password-field [(value)]="password" />
          }
        </form>
      } @else {
        <app-step-notice type="warning" i18n
          >No Wi-&#x2060;Fi network was found. Move your {{ product }} closer to your router and search
          again.</app-step-notice
        >
      }
      <app-step-notice>{{ advice }}</app-step-notice>
      @if (hasNetworks) {
        <button kivoButton type="submit" form="wifi-selection" [disabled]="!selection()" i18n>Connect</button>
      }
      <button
        type="button"
        [kivoButton]="hasNetworks ? 'secondary' : 'primary'"
        (click)="refreshNetworksRequested.emit()"
        i18n
      >
        Search again
      </button>
    </app-wizard-page>
  `,
  styles: `
    form {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 12px;
      margin-top: 16px;
    }
  `,
})
export class WifiSelectionComponent extends WizardStep {
  readonly wifiNetworks = input.required<WifiNetwork[]>();
  /** What the user entered before an attempt that failed. */
  readonly lastSelection = input<SelectedWifi>();
  readonly wifiSelected = output<SelectedWifi>();
  readonly refreshNetworksRequested = output();

  /**
   * Writable, but computed afresh when the list or `lastSelection` changes, which replaces the
   * user's pick. The lookup by SSID yields the entry of the current list, or undefined if the
   * network is no longer in range.
   */
  protected readonly network = linkedSignal(() =>
    this.wifiNetworks().find(({ ssid }) => ssid === this.lastSelection()?.wifiNetwork.ssid),
  );
  /**
   * Doesn't depend on the list, so a new search or another network keeps what has been typed.
   */
  protected readonly password = linkedSignal(() => this.lastSelection()?.password ?? '');
  /**
   * True before a network is chosen, so the password field is there from the start.
   */
  protected readonly needsPassword = computed(() => {
    const network = this.network();
    return !network || !isOpenNetwork(network);
  });
  /**
   * An open network drops a typed password: after "abc" its selection carries ''. For a protected
   * network an empty password gives undefined, which disables Connect.
   */
  protected readonly selection = computed((): SelectedWifi | undefined => {
    const wifiNetwork = this.network();
    const password = this.needsPassword() ? this.password() : '';
    return wifiNetwork && (password || !this.needsPassword()) ? { wifiNetwork, password } : undefined;
  });

  protected readonly advice = {
    bridge: $localize`Your Bridge needs a 2.4 GHz network. Choose the one that your phone uses at home.`,
    optimiser: $localize`Your Vilmar needs a 2.4 GHz network. Choose one that also reaches your heat pump.`,
    receiver: $localize`Your Relvin needs a 2.4 GHz network. Choose one that also reaches your boiler.`,
  }[this.device.kind];

  /**
   * Without `preventDefault` the browser would submit the form itself and reload the page.
   */
  protected submit(event: Event): void {
    event.preventDefault();
    const selection = this.selection();
    if (selection) this.wifiSelected.emit(selection);
  }
}
