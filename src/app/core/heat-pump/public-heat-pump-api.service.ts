import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { filter, from, map, switchMap } from 'rxjs';
import { asText, storedItem } from '../../base/stored-item';
import { PersistedStorageService } from '../stored-items/persisted-storage.service';
import { HeatPumpFacade } from './heat-pump.facade';
import { INSTALLATION_DATE_KEY } from './installation-date-key';

/** Marks an installation that has been recorded. It goes with the installation's date. */
const VLM_INSTALLATION_TRACKED_KEY = 'vlmInstallationTracked';
const installationTracked = storedItem('local', VLM_INSTALLATION_TRACKED_KEY, asText);

/** What the home screen and Equira need to know of the heat pump. All streams begin with its first load. */
@Injectable({ providedIn: 'root' })
export class PublicHeatPumpApi {
  private readonly facade = inject(HeatPumpFacade);
  private readonly storage = inject(PersistedStorageService);
  /** True when the first load has failed. */
  readonly isMissing$ = this.facade.isMissing$;
  private readonly isMissing = toSignal(this.isMissing$);
  private isInitialized = false;

  readonly heatPump$ = this.facade.heatPump$.pipe(filter(Boolean));
  readonly isLoading$ = this.facade.isLoading$;
  readonly isHeatingAvailable$ = this.facade.ofHeatPump(({ heating }) => heating.available);
  readonly isHotWaterAvailable$ = this.facade.ofHeatPump(({ domesticHotWater }) => domesticHotWater.available);
  readonly isConnected$ = this.facade.ofHeatPump(({ connection }) => connection.state === 'CONNECTED');
  readonly showRoomGuidedModeNotification$ = this.facade.ofHeatPump(
    ({ heating }) => !!heating.showRoomGuidedModeNotification,
  );
  readonly supportsCalculatingEnergyEfficiency$ = this.facade.ofHeatPump(
    (heatPump) => !!heatPump.supportsCalculatingEnergyEfficiency,
  );
  readonly isInCoolingMode$ = this.facade.isInCoolingMode$;

  /** From the end of the installation on this device until the heat pump first offers heating. */
  readonly isHeatPumpConfiguring$ = this.isHeatingAvailable$.pipe(
    switchMap((isAvailable) =>
      from(this.storage.getItem(INSTALLATION_DATE_KEY, ['HOME'])).pipe(
        map((installationDate) => {
          if (installationDate === undefined) return false;
          if (isAvailable) this.forgetInstallation();
          return !isAvailable;
        }),
      ),
    ),
  );

  /** Loads once for the life of the page, unless that load has failed. From then on the refresher keeps it current. */
  initializeHeatPump(): void {
    if (this.isInitialized && !this.isMissing()) return;
    this.isInitialized = true;
    this.facade.loadHeatPump();
  }

  private forgetInstallation(): void {
    this.storage.removeItem(INSTALLATION_DATE_KEY, ['HOME']);
    installationTracked.remove();
  }

  // Nothing uses what follows. It completes what is offered here.

  readonly isInRoomGuidedMode$ = this.facade.isInRoomGuidedMode$;
}
