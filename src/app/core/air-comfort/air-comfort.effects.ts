/*
 * Turns the two load actions into backend calls and their answers into new actions. The indoor
 * climate comes through the switchable API and the room messages through PavoService. The two run
 * independently, so one can fail while the other succeeds.
 */
import { Injectable, inject } from '@angular/core';
import { requestEffect } from '../store/request-effect';
import { AirComfortActions } from './air-comfort.actions';
import { AirComfortApiService } from './air-comfort-api.service';
import { PavoService } from './pavo.service';

@Injectable()
export class AirComfortEffects {
  private readonly airComfortApiService = inject(AirComfortApiService);
  private readonly pavoService = inject(PavoService);

  readonly loadAirComfortIndoor$ = requestEffect({
    on: AirComfortActions.loadIndoorData,
    call: () => this.airComfortApiService.ask((api) => api.loadAirComfortIndoor()),
    done: (airComfortIndoor) => AirComfortActions.indoorDataLoaded({ airComfortIndoor }),
    failed: () => AirComfortActions.indoorDataLoadFailed(),
  });

  readonly loadAirComfortMessages$ = requestEffect({
    on: AirComfortActions.loadMessageData,
    call: ({ locale }) => this.pavoService.loadAirComfort(locale),
    done: ({ roomMessages }) => AirComfortActions.messageDataLoaded({ airComfortMessages: roomMessages }),
    // The outdoor failure belongs to this load: it is what clears isLoadingOutdoor in the reducer.
    failed: () => AirComfortActions.outdoorDataLoadFailed(),
  });
}
