/*
 * Offers two switches for this phone, one for usage data and one for debugging information. Both
 * start with the settings that the route resolved before the page opened, and each is wrapped in a
 * server value that supplies what is shown and sends what is chosen. The first goes to the consent
 * service, the second into the device's record at the backend. The rows are computed from both, so
 * the switches follow the shown values.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { tap } from 'rxjs';
import { AnalyticsConsentService } from '../../background/consent/analytics-consent.service';
import { DATA_PROTECTION_POLICY } from '../../base/legal-pages';
import { serverValue } from '../../base/server-value';
import { MobileDeviceApiService } from '../../core/mobile-devices/mobile-device-api.service';
import { MetaDataService } from '../../host/bridge/meta-data.service';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { SwitchListComponent, SwitchRow } from '../notifications/switch-list.component';
import { DataSharingSettings } from './data-sharing-settings.resolver';

/** What this phone tells the maker. */
@Component({
  selector: 'app-data-sharing',
  imports: [ExternalLinkDirective, SettingsPageComponent, SwitchListComponent],
  template: `
    <app-settings-page i18n-titleText titleText="Data sharing" [loading]="device.busy()">
      <section class="settings-section">
        <app-switch-list [rows]="rows()" />
        <p class="settings-hint"><a appExternalLink [href]="policy" i18n>See Data Protection Policy</a></p>
      </section>
    </app-settings-page>
  `,
})
export class DataSharingComponent {
  private readonly consent = inject(AnalyticsConsentService);
  private readonly mobileDevices = inject(MobileDeviceApiService);
  /**
   * The assertion leans on the resolver, which delivers settings only after a device id has
   * arrived and its record was loaded.
   */
  private readonly mobileDeviceId = inject(MetaDataService).mobileDeviceId!;
  /**
   * The key must match the one under which the route registers the resolver. The cast checks
   * nothing at run time.
   */
  private readonly settings = inject(ActivatedRoute).snapshot.data['settings'] as DataSharingSettings;

  private readonly analytics = serverValue(
    () => this.settings.shareAnalyticsData,
    (isOn) => this.consent.setAnalyticsConsent(isOn, false),
  );
  /**
   * Holds the record as last read from the backend. A reload writes here, and the server value
   * below takes its stored state from here.
   */
  private readonly storedDevice = signal(this.settings.device);
  protected readonly device = serverValue(
    this.storedDevice,
    (device) => this.mobileDevices.updateMobileDevice(this.mobileDeviceId, device),
    {
      reload: () =>
        this.mobileDevices.getMobileDevice(this.mobileDeviceId).pipe(tap((device) => this.storedDevice.set(device))),
      readFirst: true,
    },
  );

  protected readonly policy = DATA_PROTECTION_POLICY;
  protected readonly rows = computed((): SwitchRow[] => [
    {
      label: $localize`Share usage data`,
      secondary: $localize`Helps us see which parts of the app need improving`,
      isOn: this.analytics.shown(),
      set: (isOn) => this.analytics.choose(isOn),
    },
    {
      label: $localize`Share debugging information`,
      secondary: $localize`Lets our support read this app’s logs when you ask for help`,
      isOn: this.device.shown().onDemandLogRetrievalEnabled,
      // An update sends the whole record, so the other fields are copied and just this one is
      // replaced.
      set: (onDemandLogRetrievalEnabled) =>
        this.device.change((device) => ({ ...device, onDemandLogRetrievalEnabled })),
    },
  ]);
}
