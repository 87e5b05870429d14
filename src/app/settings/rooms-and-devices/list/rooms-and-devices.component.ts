import { Component, afterRenderEffect, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { asyncScheduler, filter, observeOn } from 'rxjs';
import { RoomsAndDevicesFacade } from '../../../core/devices/rooms-and-devices.facade';
import { watchSubject } from '../../../core/http/watch-subject';
import { WebViewService } from '../../../host/bridge/web-view.service';
import { GoToNavigator } from '../../../host/navigation/go-to-navigator';
import { NavigationHelper } from '../../../host/navigation/navigation-helper';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { InfoBoxComponent } from '../../../ui-kit/notices/info-box.component';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { OverviewLoader } from '../overview-loader';
import { DeviceListComponent } from './device-list.component';
import { countRows, roomColumns } from './room-columns';

/** A large home is drawn in steps, because all its rows in one task would block a slow phone. */
const ROWS_PER_STEP = 6;

/** Everything that is installed in the home. */
@Component({
  selector: 'app-rooms-and-devices',
  imports: [
    ButtonComponent,
    DeviceListComponent,
    InfoBoxComponent,
    ListComponent,
    ListItemComponent,
    SettingsPageComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './rooms-and-devices.component.html',
  styleUrl: './rooms-and-devices.component.css',
})
export class RoomsAndDevicesComponent {
  private readonly goTo = inject(GoToNavigator);
  private readonly webView = inject(WebViewService);
  private readonly queryParams$ = inject(ActivatedRoute).queryParams;
  private readonly query = toSignal(this.queryParams$, { requireSync: true });
  private readonly devices = toSignal(inject(RoomsAndDevicesFacade).deviceList$, { initialValue: [] });
  private readonly rooms = computed(() => this.overview()?.roomsAndDevices ?? []);

  protected readonly loader = inject(OverviewLoader);
  protected readonly menuPath = inject(NavigationHelper).settingsPath();
  protected readonly overview = this.loader.overview;
  protected readonly roomSettingsLoading = signal<number | undefined>(undefined);
  protected readonly columns = computed(() => roomColumns(this.rooms()));
  protected readonly shownRows = signal(ROWS_PER_STEP);
  protected readonly showsAllRooms = computed(() => this.shownRows() >= countRows(this.rooms()));
  /** Rooms that have lost their devices are still listed. */
  protected readonly hasNoDevices = computed(
    () => !this.devices().length && !this.rooms().length && !this.overview()?.hotWaterZones.length,
  );
  protected readonly showsOfflineHelp = computed(
    () =>
      !!this.query()['offlineTroubleshooting'] &&
      this.devices().some(({ connection }) => connection?.state === 'DISCONNECTED'),
  );

  constructor() {
    // The page of a room that is gone says so itself.
    watchSubject(() => Promise.resolve(this.roomSettingsLoading() === undefined));
    afterRenderEffect((onCleanup) => {
      if (!this.overview()) return;
      // Once everything stands, a room that is added later must not take the sections below the rooms away.
      const next = this.showsAllRooms() ? Infinity : this.shownRows() + ROWS_PER_STEP;
      const timer = setTimeout(() => this.shownRows.set(next));
      onCleanup(() => clearTimeout(timer));
    });

    this.queryParams$
      .pipe(
        filter((query) => !!query['openQrCodeScanner']),
        // The navigation that brought the parameter has to end first.
        observeOn(asyncScheduler),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.openCodeScanner());
  }

  protected async goToRoomSettings(roomId: number): Promise<void> {
    if (this.roomSettingsLoading() === roomId) return;
    this.roomSettingsLoading.set(roomId);
    try {
      await this.goTo.roomSettings(roomId);
    } finally {
      if (this.roomSettingsLoading() === roomId) this.roomSettingsLoading.set(undefined);
    }
  }

  protected addDevice(): void {
    if (this.webView.isWebView) this.webView.closeAndNavigate('QR_CODE_SCANNER');
    else void this.goTo.addDevice('device-scan');
  }

  /** The parameter leaves the address first, so that coming back to the list does not open the scanner again. */
  private async openCodeScanner(): Promise<void> {
    await this.goTo.roomsAndDevices({ replaceUrl: true });
    this.addDevice();
  }
}
