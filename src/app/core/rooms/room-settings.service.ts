import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { ApiTemperature } from '../../base/temperature/temperature';
import { TemperatureService } from '../../base/temperature/temperature.service';
import { RestClient } from '../http/rest-client.service';
import { ClcAcDriverConfig, DriverType, MeasuringDevice, OpenWindowDetection, OverlayTermination } from '../zones/zone';

const DIALOG = { dialog: true } as const;

/** The settings of classic zones and of the devices in them. Every failure opens the error dialog. */
@Injectable({ providedIn: 'root' })
export class RoomSettingsService {
  private readonly rest = inject(RestClient);
  private readonly temperatures = inject(TemperatureService);

  updateZoneOwdSettings(zoneId: number, settings: Partial<OpenWindowDetection>): Observable<unknown> {
    return this.rest.put('home', ['zones', zoneId, 'openWindowDetection'], settings, DIALOG);
  }

  loadDefaultOverlay(zoneId: number): Observable<{ terminationCondition: OverlayTermination }> {
    return this.rest.get('home', ['zones', zoneId, 'defaultOverlay'], DIALOG);
  }

  loadMeasuringDevice(zoneId: number): Observable<MeasuringDevice> {
    return this.rest.get('home', ['zones', zoneId, 'measuringDevice'], DIALOG);
  }

  updateMeasuringDevice(zoneId: number, serialNo: string): Observable<MeasuringDevice> {
    return this.rest.put('home', ['zones', zoneId, 'measuringDevice'], { serialNo }, DIALOG);
  }

  loadTemperatureOffset(serialNo: string): Observable<number> {
    return this.rest
      .get<ApiTemperature>('plexa', ['devices', serialNo, 'temperatureOffset'], DIALOG)
      .pipe(map((offset) => this.temperatures.normalizeTemperature(offset)));
  }

  updateTemperatureOffset(serialNo: string, value: number): Observable<number> {
    return this.rest
      .put<ApiTemperature>('plexa', ['devices', serialNo, 'temperatureOffset'], this.inHomeUnit(value), DIALOG)
      .pipe(map((offset) => this.temperatures.normalizeTemperature(offset)));
  }

  updateFlarixMode(zoneId: number, enabled: boolean): Observable<unknown> {
    return this.rest.put('home', ['zones', zoneId, 'flarix'], { enabled }, DIALOG);
  }

  switchActiveDriver(zoneId: number, type: DriverType): Observable<unknown> {
    return this.rest.put('home', ['zones', zoneId, 'control', 'activeDriver'], { type }, DIALOG);
  }

  updateClcAcDriverConfig(
    zoneId: number,
    { hysteresis, minOnOffTimeInSeconds }: ClcAcDriverConfig,
  ): Observable<unknown> {
    const body = { hysteresis: this.inHomeUnit(hysteresis), minOnOffTimeInSeconds };
    return this.rest.put('home', ['zones', zoneId, 'control', 'clcAcDriverConfig'], body, DIALOG);
  }

  private inHomeUnit(value: number): Partial<ApiTemperature> {
    return { [this.temperatures.getTemperatureUnit()]: value };
  }

  // Nothing uses what follows. It completes what is offered here.

  updateZoneName(zoneId: number, name: string): Observable<unknown> {
    return this.rest.put('home', ['zones', zoneId, 'details'], { name }, DIALOG);
  }
}
