import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { RestClient } from '../http/rest-client.service';

/** The way that an installation takes: to thermostat mode, or to standard mode. */
export type FrimBranch = 'THERMOSTATIC' | 'NON_THERMOSTATIC';

/** The installations of air-conditioning controls. Every failure opens the error dialog. */
@Injectable({ providedIn: 'root' })
export class FrimInstallationService {
  private readonly rest = inject(RestClient);

  restartAcSetup(installationId: number): Observable<unknown> {
    return this.rest.post('home', ['installations', installationId, 'restart'], {}, { dialog: true });
  }

  branchSwitchRestart(installationId: number, branch: FrimBranch): Observable<unknown> {
    return this.rest.post('home', ['installations', installationId, 'branch'], { branch }, { dialog: true });
  }
}
