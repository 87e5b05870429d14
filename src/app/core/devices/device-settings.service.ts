import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { RestClient } from '../http/rest-client.service';
import { unlessGone } from '../http/unless-gone';
import { DeviceOrientation } from './device';

const DIALOG = { dialog: true } as const;

/** What users change on a classic device. */
@Injectable({ providedIn: 'root' })
export class DeviceSettingsService {
  private readonly rest = inject(RestClient);

  /** The device shows "HI" on its display. */
  identify(serialNo: string): Observable<unknown> {
    return this.rest.post('plexa', ['devices', serialNo, 'identify'], undefined, DIALOG);
  }

  /** Whoever asks tells of a failure. */
  updateChildLock(serialNo: string, childLockEnabled: boolean): Observable<unknown> {
    return this.rest.put('plexa', ['devices', serialNo, 'childLock'], { childLockEnabled });
  }

  updateOrientation(serialNo: string, orientation: DeviceOrientation): Observable<unknown> {
    return this.rest.put('plexa', ['devices', serialNo, 'orientation'], { orientation }, DIALOG);
  }

  activatePairing(serialNo: string): Observable<unknown> {
    return this.rest.post('plexa', ['devices', serialNo, 'pairing'], undefined, DIALOG);
  }

  deactivatePairing(serialNo: string): Observable<unknown> {
    return this.rest.delete('plexa', ['devices', serialNo, 'pairing'], DIALOG);
  }

  /** Status 412 says that the device is the last one of its room. With `force` the room goes, too. */
  removeDeviceFromHome(serialNo: string, force = false): Observable<unknown> {
    const dialog = force ? [404] : [404, 412];
    return this.rest.delete('home', ['devices', serialNo], { query: { force }, dialog }).pipe(unlessGone());
  }
}
