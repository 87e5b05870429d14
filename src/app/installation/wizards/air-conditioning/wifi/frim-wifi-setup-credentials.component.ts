import { Component, DestroyRef, OnInit, computed, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Device } from '../../../../core/devices/device';
import type { WifiJoinResult, WifiNetwork } from '../../../../host/bridge/host-messages';
import { FormFieldInputDirective } from '../../../../ui-kit/lists/form-field-input.directive';
import { FormFieldComponent } from '../../../../ui-kit/lists/form-field.component';
import { DeviceWifiService, isOpenNetwork } from '../../shared/device-wifi.service';
import { SelectFieldComponent } from '../../shared/select-field.component';
import { WifiNetworkSelectComponent } from '../../shared/wifi-network-select.component';
import { WifiPasswordFieldComponent } from '../../shared/wifi-password-field.component';
import { STEP_PARTS } from '../frame/step-parts';
import { FrimConnection } from './frim-connection.service';

type Problem = 'no-networks' | 'not-accepted' | 'no-permission';

const UNNAMED: WifiNetwork = { ssid: '', type: 'WPA2' };

/** Hands the home's network and its password to the control. A hidden network is typed in. */
@Component({
  selector: 'app-frim-wifi-setup-credentials',
  imports: [
    STEP_PARTS,
    FormFieldComponent,
    FormFieldInputDirective,
    SelectFieldComponent,
    WifiNetworkSelectComponent,
    WifiPasswordFieldComponent,
  ],
  templateUrl: './frim-wifi-setup-credentials.component.html',
  styles: 'form { display: grid; gap: 12px; } .other-ways { display: grid; margin-top: 12px; }',
})
export class FrimWifiSetupCredentialsComponent implements OnInit {
  readonly device = input.required<Device>();
  readonly isLoading = input(false);
  readonly completed = output();
  readonly lostConnection = output();
  readonly submitting = output<boolean>();

  private readonly wifi = inject(DeviceWifiService);
  private readonly screen = inject(DestroyRef);
  private isSending = false;

  protected readonly draft = inject(FrimConnection);
  protected readonly networks = signal<WifiNetwork[]>([]);
  protected readonly isSearching = signal(false);
  protected readonly problem = signal<Problem | undefined>(undefined);
  protected readonly securityTypes = [
    ...['WPA2', 'WPA3', 'WEP'].map((value) => ({ value, label: value })),
    { value: 'OPEN', label: $localize`No password` },
  ];

  /** The entry of the list for the chosen network, which may stem from an earlier search. */
  protected readonly listed = computed(() => this.networks().find(({ ssid }) => ssid === this.draft.network()?.ssid));
  protected readonly typed = computed(() => this.draft.network() ?? UNNAMED);
  private readonly selected = computed(() => (this.draft.isManual() ? this.typed() : this.listed()));
  protected readonly needsPassword = computed(() => !isOpenNetwork(this.selected() ?? UNNAMED));
  protected readonly isComplete = computed(
    () => !!this.selected()?.ssid.trim() && (!this.needsPassword() || !!this.draft.password()),
  );

  ngOnInit(): void {
    this.search();
  }

  protected search(): void {
    if (this.isSearching()) return;
    this.isSearching.set(true);
    this.problem.set(undefined);
    this.wifi
      .loadNetworks('loadWifiNetworksFromFrimDevice', this.device().serialNo)
      .pipe(takeUntilDestroyed(this.screen))
      .subscribe(({ networks, reason }) => {
        this.isSearching.set(false);
        this.networks.set(networks);
        // A typed network may be on its way already, and the answer to that counts.
        if (!networks.length && !this.isSending) this.fail(reason, 'no-networks');
      });
  }

  protected change(part: Partial<WifiNetwork>): void {
    this.draft.network.set({ ...this.typed(), ...part });
  }

  protected send(): void {
    if (!this.isComplete() || this.isSending) return;
    const password = this.needsPassword() ? this.draft.password() : '';
    this.problem.set(undefined);
    this.setSending(true);
    this.wifi
      .pushCredentials(this.device().serialNo, { wifiNetwork: this.selected()!, password })
      .pipe(takeUntilDestroyed(this.screen))
      .subscribe(({ success, reason }) => {
        this.setSending(false);
        if (success) this.completed.emit();
        else this.fail(reason, 'not-accepted');
      });
  }

  private setSending(isSending: boolean): void {
    this.isSending = isSending;
    this.submitting.emit(isSending);
  }

  private fail(reason: WifiJoinResult['reason'], otherwise: Problem): void {
    if (reason === 'CONNECTION_LOST') this.lostConnection.emit();
    else this.problem.set(reason === 'NETWORK_PERMISSION_DENIED' ? 'no-permission' : otherwise);
  }
}
