import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Observable, catchError, defer, filter, of, switchMap, tap } from 'rxjs';
import { reloadAfterFailure } from '../../base/quietly';
import { HeatPumpSettings, HeatingCurveType } from '../../core/heat-pump/heat-pump';
import { HeatPumpApiService } from '../../core/heat-pump/heat-pump-api.service';
import { LoadableDataState } from '../../core/refresh/loadable-data-state';

const NOT_AVAILABLE: HeatPumpSettings = { heatingCurve: { available: false } };

/** Holds the heat pump's settings for the life of the page. */
@Injectable({ providedIn: 'root' })
export class HeatPumpSettingsService extends LoadableDataState<HeatPumpSettings> {
  private readonly api = inject(HeatPumpApiService);
  /** The last load has succeeded. */
  private isCurrent = false;

  protected readonly loadData$ = defer(() => this.api.loadHeatPumpSettings()).pipe(
    tap({ next: () => (this.isCurrent = true), error: () => (this.isCurrent = false) }),
    catchError(() => of(this.data ?? NOT_AVAILABLE)),
  );

  /** Whoever subscribes starts a load, unless one has succeeded. */
  readonly settings$ = defer(() => (this.isCurrent ? of(null) : this.loadSettings())).pipe(
    switchMap(() => this.data$),
    filter(Boolean),
  );
  readonly isLoading = toSignal(this.isLoading$, { requireSync: true });
  readonly isUpdating = toSignal(this.isUpdating$, { requireSync: true });

  /** Never fails: settings that cannot be read count as not available. */
  loadSettings(): Observable<HeatPumpSettings> {
    return this.loadData();
  }

  /** Starts at once, and answers whether the curve was saved. It is shown as saved also when the reload fails. */
  updateHeatingCurve(settingsType: HeatingCurveType): Observable<boolean> {
    const saved = { ...this.data, heatingCurve: { available: true, settingsType } };
    const write$ = this.api.updateHeatingCurve(settingsType).pipe(
      tap(() => this.updateData(saved)),
      reloadAfterFailure(() => this.loadSettings()),
    );
    return this.change(write$);
  }
}
