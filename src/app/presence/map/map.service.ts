import { EnvironmentInjector, Injectable, inject } from '@angular/core';
import { Observable, defer, firstValueFrom, switchMap, timeout } from 'rxjs';
import { ColorThemeService } from '../../ui-kit/theme/color-theme.service';
import type { MapClient, MapSurface } from './map-client';

const LOAD_WAIT_MS = 20_000;

/** The outside map service: its geocoder, and maps to lend to a screen. */
@Injectable({ providedIn: 'root' })
export class MapService {
  private readonly injector = inject(EnvironmentInjector);
  private readonly theme = inject(ColorThemeService);
  private client?: Promise<MapClient>;
  /** The service cannot release a map, so each one is used again. A map keeps the theme that it was made with. */
  private readonly unused: MapSurface[] = [];

  /** No result is an empty list. Without an answer it fails. */
  geocode(request: google.maps.GeocoderRequest): Observable<google.maps.GeocoderResult[]> {
    return this.client$().pipe(switchMap((client) => client.geocode(request)));
  }

  /** Shows a map in the element until the subscription ends. What was drawn on it is the borrower's to remove. */
  show(container: HTMLElement, options: google.maps.MapOptions): Observable<google.maps.Map> {
    const lend = (client: MapClient) =>
      new Observable<google.maps.Map>((borrower) => {
        const { isDark } = this.theme;
        const index = this.unused.findIndex((surface) => surface.isDark === isDark);
        const surface = index < 0 ? client.createSurface(isDark, options) : this.unused.splice(index, 1)[0];
        container.append(surface.element);
        surface.map.setOptions(options);
        borrower.next(surface.map);
        return () => {
          surface.element.remove();
          this.unused.push(surface);
        };
      });
    return this.client$().pipe(switchMap(lend));
  }

  /** After a failure the next caller tries again. */
  private client$(): Observable<MapClient> {
    const load$ = defer(async () => (await import('./map-client')).MapClient.load(this.injector));
    return defer(
      () =>
        (this.client ??= firstValueFrom(load$.pipe(timeout(LOAD_WAIT_MS))).catch((error: unknown) => {
          this.client = undefined;
          // What has come of the service never asks again for its missing parts, so the next attempt fetches all of it.
          Reflect.deleteProperty(window, 'google');
          throw error;
        })),
    );
  }
}
