import { Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, from, map, tap, timer } from 'rxjs';
import { serverValue } from '../../base/server-value';
import { firstWithin } from '../../base/streams';
import type { GeofencingWifiNetwork, MobileMessageResult } from '../../host/bridge/host-messages';
import { WebViewService } from '../../host/bridge/web-view.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SwitchRowComponent } from '../../ui-kit/lists/switch-row.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';

const PHONE_WAIT_MS = 10_000;

/** The Wi-Fi networks in which this phone counts as being at home. The phone keeps them, not the backend. */
@Component({
  selector: 'app-home-wifi-detection',
  imports: [
    ButtonComponent,
    ListComponent,
    ListItemComponent,
    SettingsPageComponent,
    SvgSymbolDirective,
    SwitchRowComponent,
  ],
  templateUrl: './home-wifi-detection.component.html',
  styles: `
    app-list[role='list'] {
      container: rows / inline-size;
    }
    app-list-item button {
      min-height: 36px;
      padding: 6px 14px;
      font: var(--kvd-text-caption);
      font-weight: 600;
      white-space: nowrap;
    }
    [primary-text],
    [secondary-text] {
      overflow-wrap: anywhere;
    }
  `,
})
export class HomeWifiDetectionComponent {
  private readonly webView = inject(WebViewService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly isLoading = signal(true);
  private readonly hasWaited = signal(false);
  protected readonly hasSaveFailed = signal(false);
  /** Null until the phone has told it. */
  protected readonly storedUse = signal<boolean | null>(null);
  private readonly storedNetworks = signal<GeofencingWifiNetwork[]>([]);
  protected readonly isPhoneSilent = computed(() => this.hasWaited() && this.storedUse() === null);

  protected readonly useHomeWifi = serverValue(this.storedUse, (enable) =>
    this.isAccepted(this.webView.sendMessageToMobile('setGeofencingWifiDetection', { enable: !!enable })).pipe(
      tap((isAccepted) => isAccepted && this.storedUse.set(enable)),
    ),
  );
  protected readonly wifiNetworks = serverValue(this.storedNetworks, (networks) =>
    this.isAccepted(this.webView.sendMessageToMobile('saveGeofencingWifiNetworks', networks)),
  );

  constructor() {
    this.webView
      .listenToMobileMessage('onGeofencingWifiNetworks')
      .pipe(takeUntilDestroyed())
      .subscribe(({ enabled, wifiNetworks }) => {
        this.storedUse.set(!!enabled);
        this.storedNetworks.set([...wifiNetworks]);
      });
    this.load();
  }

  protected load(): void {
    this.isLoading.set(true);
    this.hasWaited.set(false);
    void this.webView.sendMessageToMobile('getGeofencingWifiNetworks').then(() => this.isLoading.set(false));
    if (!this.webView.isWebView) return;
    timer(PHONE_WAIT_MS)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        this.isLoading.set(false);
        this.hasWaited.set(true);
      });
  }

  protected async onUseHomeWifiChange(enabled: boolean): Promise<void> {
    const isSaved = await this.useHomeWifi.choose(enabled);
    if (isSaved && !enabled)
      await this.wifiNetworks.change((networks) => networks.map((network) => ({ ...network, selected: false })));
  }

  protected toggleWifiNetwork({ macAddress }: GeofencingWifiNetwork): void {
    void this.wifiNetworks.change((networks) =>
      networks.map((network) =>
        network.macAddress === macAddress ? { ...network, selected: !network.selected } : network,
      ),
    );
  }

  /** Only an outright refusal, or silence, counts as a failure. */
  private isAccepted(reply: Promise<MobileMessageResult | undefined>): Observable<boolean> {
    this.hasSaveFailed.set(false);
    return firstWithin(from(reply), PHONE_WAIT_MS, { success: false }).pipe(
      map((result) => result?.success !== false),
      tap((isAccepted) => this.hasSaveFailed.set(!isAccepted)),
    );
  }
}
