import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { RestClient } from '../http/rest-client.service';
import { unlessGone } from '../http/unless-gone';
import { DeviceOrientation } from './device';

/** What users change on a classic device. Failures reach the caller, without a dialog. */
@Injectable({ providedIn: 'root' })
export class DeviceSettingsService {
  private readonly rest = inject(RestClient);

  /** The device shows "HI" on its display. */
  identify(serialNo: string): Observable<unknown> {
    return this.rest.post('plexa', ['devices', serialNo, 'identify']);
  }

  updateChildLock(serialNo: string, childLockEnabled: boolean): Observable<unknown> {
    return this.rest.put('plexa', ['devices', serialNo, 'childLock'], { childLockEnabled });
  }

  updateOrientation(serialNo: string, orientation: DeviceOrientation): Observable<unknown> {
    return this.rest.put('plexa', ['devices', serialNo, 'orientation'], { orientation });
  }

  activatePairing(serialNo: string): Observable<unknown> {
    return this.rest.post('plexa', ['devices', serialNo, 'pairing']);
  }

  deactivatePairing(serialNo: string): Observable<unknown> {
    return this.rest.delete('plexa', ['devices', serialNo, 'pairing']);
  }

  /** Status 412 says that the device is the last one of its room. With `force` the room goes, too. */
  removeDeviceFromHome(serialNo: string, force = false): Observable<unknown> {
    return this.rest.delete('home', ['devices', serialNo], { query: { force } }).pipe(unlessGone());
  }
}
