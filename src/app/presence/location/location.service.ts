import { Injectable, inject } from '@angular/core';
import { Observable, defer, firstValueFrom, ignoreElements, map, merge, timeout } from 'rxjs';
import { languageFromPath } from '../../base/languages';
import { Geolocation, HomeAddress } from '../../core/home/home';
import type { ToWeb } from '../../host/bridge/host-messages';
import { WebViewService } from '../../host/bridge/web-view.service';
import { MapService } from '../map/map.service';
import { isPosition } from '../map/positions';
import { convertGeocodeToAddress, tryToFindCompleteResult } from './geocoded-address';

const GEOCODER_WAIT_MS = 10_000;
/** Long enough to read the system's question and to get a fix. */
const PHONE_WAIT_MS = 60_000;

export const PHONE_DID_NOT_ANSWER = 'failed-to-get-geolocation';

/** Where this device is, and which address lies at a position. */
@Injectable({ providedIn: 'root' })
export class LocationService {
  private readonly webView = inject(WebViewService);
  private readonly maps = inject(MapService);

  /** Rejects with "no-permission", "failed-to-get-geolocation", "no-platform", or the phone's or browser's reason. */
  async getGeolocation(): Promise<Geolocation> {
    if (!this.webView.isWebView) return this.askBrowser();
    const answer = await firstValueFrom(this.askPhone().pipe(timeout(PHONE_WAIT_MS))).catch(() => undefined);
    if (answer?.success && answer.geolocation) return answer.geolocation;
    throw answer?.failureReason ?? PHONE_DID_NOT_ANSWER;
  }

  /** Fails when there is none, and when the geocoder takes too long. */
  getAddressFromGeolocation(location: google.maps.LatLngLiteral): Observable<HomeAddress> {
    return this.maps.geocode({ location, language: languageFromPath() }).pipe(
      timeout(GEOCODER_WAIT_MS),
      map((results) => {
        const result = tryToFindCompleteResult(results);
        if (!result) throw new Error('No address lies at this position');
        return convertGeocodeToAddress(result);
      }),
    );
  }

  private askPhone(): Observable<ToWeb['onNewGeolocation']> {
    const reply$ = defer(() => this.webView.sendMessageToMobile('getGeolocation'));
    // Android answers in a message of its own, whatever its reply says, and the message can overtake the reply.
    if (!this.webView.isOperatingSystem('IOS'))
      return merge(this.webView.listenToMobileMessage('onNewGeolocation', true), reply$.pipe(ignoreElements()));
    return reply$.pipe(
      map(({ success, payload }) =>
        success && isPosition(payload?.geolocation)
          ? { success, geolocation: payload.geolocation }
          : { success: false, failureReason: 'no-permission' },
      ),
    );
  }

  private askBrowser(): Promise<Geolocation> {
    return new Promise((resolve, reject) => {
      if (!navigator.geolocation) return reject('no-platform');
      navigator.geolocation.getCurrentPosition(
        ({ coords: { latitude, longitude } }) => resolve({ latitude, longitude }),
        reject,
      );
    });
  }
}
