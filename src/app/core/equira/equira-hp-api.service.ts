import { Injectable, inject } from '@angular/core';
import { Observable, defer } from 'rxjs';
import { currentAppPath } from '../../base/paths';
import { startQuietly } from '../../base/quietly';
import { matchesPath } from '../../host/navigation/path-rules';
import { AccountService } from '../account/account.service';
import { RestClient } from '../http/rest-client.service';
import { HOME_SCREENS } from '../refresh/home-screens';
import { EquiraHpState, EquiraPvSystem, EquiraTariff } from './equira';

/** The backend that steers a heat pump by the price of electricity. A failed write opens the error dialog. */
@Injectable({ providedIn: 'root' })
export class EquiraHpApiService {
  private readonly rest = inject(RestClient);
  private readonly account = inject(AccountService);

  /** The home screen asks for the state by itself, so a failure opens no dialog there. */
  getCurrentState(): Observable<EquiraHpState> {
    const get = () => this.rest.get<EquiraHpState>('equiraHp', this.path(), { dialog: true });
    return defer(() => (matchesPath(currentAppPath(), HOME_SCREENS) ? startQuietly(get) : get()));
  }

  /** The day is "YYYY-MM-DD". For a day without data the backend answers 404. */
  getHistoricData(date: string): Observable<EquiraHpState> {
    return this.rest.get('equiraHp', this.path('history'), { query: { date }, dialog: [404] });
  }

  setSpaceHeatingMaxLoadShiftingHours(maxLoadShiftingHours: number): Observable<unknown> {
    return this.patch({ spaceHeating: { maxLoadShiftingHours } });
  }

  setSpaceHeatingLoadShiftingEnabled(enabled: boolean): Observable<unknown> {
    return this.patch({ spaceHeatingLoadShiftingEnabled: enabled });
  }

  setDomesticHotWaterLoadShiftingEnabled(enabled: boolean): Observable<unknown> {
    return this.patch({ domesticHotWaterLoadShiftingEnabled: enabled });
  }

  setCopOptimization(copOptimizationEnabled: boolean): Observable<unknown> {
    return this.patch({ spaceHeating: { copOptimizationEnabled }, domesticHotWater: { copOptimizationEnabled } });
  }

  updateTariff(tariff: EquiraTariff): Observable<unknown> {
    return this.patch({ tariff });
  }

  updatePvSystem({ usedForLoadShifting, panelGroups }: EquiraPvSystem): Observable<unknown> {
    return this.patch({ pvSystem: { usedForLoadShifting, panelGroups } });
  }

  private patch(body: object): Observable<unknown> {
    return this.rest.patch('equiraHp', this.path(), body, { dialog: true });
  }

  private path(...rest: string[]): (string | number)[] {
    return ['homes', this.account.homeId ?? 0, ...rest];
  }
}
