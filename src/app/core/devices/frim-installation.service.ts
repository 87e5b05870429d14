import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { Installation } from '../home/home';
import { RestClient } from '../http/rest-client.service';
import { DeviceType } from './device';

/** The way that an installation takes: to thermostat mode, or to standard mode. */
export type FrimBranch = 'THERMOSTATIC' | 'NON_THERMOSTATIC';

/** The installations of air-conditioning controls. Every failure opens the error dialog. */
@Injectable({ providedIn: 'root' })
export class FrimInstallationService {
  private readonly rest = inject(RestClient);
  private readonly compatibility = inject(CompatibilityService);

  /** False where the phone app has to install the device with screens of its own. */
  supportsFrimWiFiSetupInWebView(deviceType: string): boolean {
    return deviceType === DeviceType.Uj71
      ? this.compatibility.supportsFrimUj71WiFiSetup()
      : this.compatibility.supportsFrimWebviewInstallation();
  }

  createInstallation(serialNo: string, authCode: string): Observable<Installation> {
    return this.rest.post('home', ['installations'], { serialNo, authCode }, { dialog: true, creates: true });
  }

  restartAcSetup(installationId: number): Observable<unknown> {
    return this.rest.post('home', ['installations', installationId, 'restart'], {}, { dialog: true });
  }

  branchSwitchRestart(installationId: number, branch: FrimBranch): Observable<unknown> {
    return this.rest.post('home', ['installations', installationId, 'branch'], { branch }, { dialog: true });
  }
}
