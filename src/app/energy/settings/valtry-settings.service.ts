import { Injectable, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Observable, catchError, filter, map, of } from 'rxjs';
import { keyedLoader } from '../../base/keyed-loader';
import { EnergyUnit } from '../../core/energy/consumption';
import { DataSource, VlySettings } from '../../core/energy/valtry-data';
import { ValtryDataApiService } from '../../core/energy/valtry-data-api.service';
import { ErrorModalService } from '../../core/http/error-modal.service';
import { hasStatus } from '../../core/http/has-status';
import { ValtryService } from '../data/valtry.service';
import { isGenericUnit } from './units/unit-choices';

/** Valtry's settings for one page and the panels over it. The last known ones show while they are read again. */
@Injectable()
export class ValtrySettingsService {
  private readonly api = inject(ValtryDataApiService);
  private readonly errors = inject(ErrorModalService);
  private readonly valtry = inject(ValtryService);
  private readonly loader = keyedLoader({ key: () => true, load: () => this.valtry.fetchSettings() });

  readonly settings$ = this.valtry.vlySettings$.pipe(filter(Boolean));
  readonly settings = toSignal(this.settings$);
  readonly isLoading = computed(() => this.loader.status() === 'loading');
  /** True when no settings are known, and the last attempt to load them failed. */
  readonly failed = computed(() => !this.settings() && this.loader.status() === 'failed');

  reload(): void {
    this.loader.reload();
  }

  /** Generic units cannot be converted, so the display unit follows the consumption unit into them and out of them. */
  saveSource(dataSource: DataSource, unit: EnergyUnit): Observable<boolean> {
    const preferred = this.settings()?.preferredEnergyUnit;
    return !preferred || isGenericUnit(preferred) || isGenericUnit(unit)
      ? this.store(this.api.patchAllVlySettings(dataSource, unit, unit), {
          dataSource,
          consumptionUnit: unit,
          preferredEnergyUnit: unit,
        })
      : this.store(this.api.patchVlySettings(dataSource, unit), { dataSource, consumptionUnit: unit });
  }

  saveDisplayUnit(preferredEnergyUnit: EnergyUnit): Observable<boolean> {
    return this.store(this.api.patchVlyPreferredEnergyUnit(preferredEnergyUnit), { preferredEnergyUnit });
  }

  private store(write$: Observable<unknown>, changes: VlySettings): Observable<boolean> {
    return write$.pipe(
      map(() => {
        this.valtry.noteSavedSettings(changes);
        return true;
      }),
      catchError((error: unknown) => {
        // The client opens no dialog for this status, but a refused change must not pass in silence.
        if (hasStatus(error, 404)) this.errors.showHttpErrorModal(error);
        return of(false);
      }),
    );
  }
}
