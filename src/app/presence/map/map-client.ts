/// <reference types="google.maps" />
import { EnvironmentInjector, createComponent } from '@angular/core';
import { GoogleMap } from '@angular/google-maps';
import { environment } from '../../base/environment';
import { languageFromPath } from '../../base/languages';
import { loadScript } from '../../base/load-script';

/**
 * The script calls this global function by name, so the `callback` parameter and the property on
 * `window` must share it.
 */
const READY = 'kivoMapServiceReady';

/** A map with the element that shows it. */
export interface MapSurface {
  element: HTMLElement;
  map: google.maps.Map;
  isDark: boolean;
}

function loadServiceScript(): Promise<void> {
  return new Promise((resolve, reject) => {
    const query = new URLSearchParams({
      key: environment.googleMaps.apiKey,
      v: 'quarterly',
      language: languageFromPath(),
      loading: 'async',
      callback: READY,
    });
    Object.assign(window, { [READY]: resolve });
    const script = loadScript(`https://maps.googleapis.com/maps/api/js?${query}`);
    // The callback does not run when the download fails, so the promise has to be rejected here.
    // The dead tag is removed first.
    script.onerror = () => {
      script.remove();
      reject(new Error('The map service did not load'));
    };
  });
}

/** All that touches the map service's own client. It loads with the first map or address search. */
export class MapClient {
  private constructor(private readonly injector: EnvironmentInjector) {}

  static async load(injector: EnvironmentInjector): Promise<MapClient> {
    if (typeof google === 'undefined' || !google.maps?.importLibrary) await loadServiceScript();
    // Once these libraries are in, the geocoder, maps and markers can be constructed directly from
    // `google.maps`.
    await Promise.all(['core', 'maps', 'marker', 'geocoding'].map((name) => google.maps.importLibrary(name)));
    return new MapClient(injector);
  }

  async geocode(request: google.maps.GeocoderRequest): Promise<google.maps.GeocoderResult[]> {
    try {
      return (await new google.maps.Geocoder().geocode(request)).results;
    } catch (error) {
      // The geocoder rejects when it finds nothing; that becomes an empty list, so only real
      // failures are thrown.
      if ((error as google.maps.MapsRequestError).code === 'ZERO_RESULTS') return [];
      throw error;
    }
  }

  createSurface(isDark: boolean, options: google.maps.MapOptions): MapSurface {
    const component = createComponent(GoogleMap, { environmentInjector: this.injector });
    const { mapId } = environment.googleMaps;
    // `mapId` and `colorScheme` come last so that the caller's options cannot replace them. Both
    // are fixed when a map is created, which is why the surface records `isDark`.
    component.setInput('options', { ...options, mapId, colorScheme: isDark ? 'DARK' : 'LIGHT' });
    component.setInput('width', '100%');
    component.setInput('height', '100%');
    // The component is not attached to the application's change detection, so this call applies
    // the inputs and creates the map. Without it `googleMap` would still be undefined below.
    component.changeDetectorRef.detectChanges();
    const element = component.location.nativeElement as HTMLElement;
    element.style.cssText = 'position: absolute; inset: 0';
    return { element, map: component.instance.googleMap!, isDark };
  }
}
