/*
 * Answers the load action with a request through the home service and reports the outcome as a
 * loaded or failed action; the failure carries no details.
 */
import { Injectable, inject } from '@angular/core';
import { HomeService } from '../home/home.service';
import { requestEffect } from '../store/request-effect';
import { WeatherActions } from './weather.actions';

@Injectable()
export class WeatherEffects {
  private readonly homeService = inject(HomeService);

  readonly loadWeather$ = requestEffect({
    on: WeatherActions.loadData,
    call: () => this.homeService.loadWeather(),
    done: (weather) => WeatherActions.dataLoaded({ weather }),
    failed: () => WeatherActions.dataLoadFailed(),
  });
}
