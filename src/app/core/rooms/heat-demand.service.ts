import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** Says when manual control made a room ask for more or less heat. A heat pump is then watched more closely. */
@Injectable({ providedIn: 'root' })
export class HeatDemandService {
  readonly changed$ = new Subject<void>();
}
