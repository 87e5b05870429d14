import { Injectable, inject } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { ConsumptionType } from '../../core/energy/consumption';
import { PersistedStorageService } from '../../core/stored-items/persisted-storage.service';

const KEY = 'vlyConsumptionType';

/** Whether a screen shows money or energy. Each screen provides its own; the choice is kept for the account. */
@Injectable()
export class VlyConsumptionTypeService {
  private readonly storage = inject(PersistedStorageService);
  private readonly type = new BehaviorSubject<ConsumptionType>('costInCents');
  private wasChosen = false;

  readonly consumptionType$ = this.type.asObservable();

  constructor() {
    void this.storage
      .getItem(KEY, ['ACCOUNT'])
      .catch(() => undefined)
      .then((stored) => {
        // The phone's storage may answer after the user has chosen.
        if (stored === 'consumption' && !this.wasChosen) this.type.next(stored);
      });
  }

  setConsumptionType(type: ConsumptionType): Observable<ConsumptionType> {
    this.wasChosen = true;
    this.storage.setItem(KEY, type, ['ACCOUNT']);
    this.type.next(type);
    return this.consumptionType$;
  }
}
