import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { RestClient } from '../http/rest-client.service';
import { WriteQueue } from '../queues/write-queue';
import { DhwInterfaceType, DhwState } from './hot-water';

type AwayConfig = 'ON' | 'OFF';

const BASE = ['programmer', 'domesticHotWater'];

/** Hot water that the home's own controller switches. Only homes of the Lumo line have it. */
@Injectable({ providedIn: 'root' })
export class DhwApiService {
  private readonly rest = inject(RestClient);
  private readonly queue = new WriteQueue();
  /** Neither holds up the other. */
  private readonly awayQueue = new WriteQueue();

  readonly isChanging$ = this.queue.isWriting$;

  getDomesticHotWater(): Observable<DhwInterfaceType> {
    return this.rest
      .get<{ interfaceType: DhwInterfaceType }>('wendoHome', BASE)
      .pipe(map(({ interfaceType }) => interfaceType));
  }

  getState(): Observable<DhwState> {
    return this.queue.read(this.rest.get('wendoHome', [...BASE, 'state']));
  }

  /** All changes answer with the new state. */
  activateBoost(): Observable<DhwState> {
    return this.queue.replace(this.rest.post('wendoHome', [...BASE, 'boost'], {}));
  }

  resumeSchedule(): Observable<DhwState> {
    return this.queue.replace(this.rest.post('wendoHome', [...BASE, 'resumeSchedule'], {}));
  }

  setOff(): Observable<DhwState> {
    return this.queue.replace(this.rest.post('wendoHome', [...BASE, 'off'], {}));
  }

  setSetpoint(value: number): Observable<DhwState> {
    return this.queue.replace(this.rest.put('wendoHome', [...BASE, 'setpoint'], { value }));
  }

  /** Whether water is heated while nobody is at home. */
  getDhwAwayConfig(): Observable<AwayConfig> {
    return this.awayQueue
      .readForPage(this.rest.get<{ power: AwayConfig }>('wendoHome', [...BASE, 'awayConfig']))
      .pipe(map(({ power }) => power));
  }

  setDhwAwayConfig(power: AwayConfig): Observable<unknown> {
    return this.awayQueue.replace(this.rest.put('wendoHome', [...BASE, 'awayConfig'], { power }, { dialog: true }));
  }
}
