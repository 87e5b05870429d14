/*
 * Deletes a device from the installation over REST, with the serial number as a path segment of
 * its own, and passes the answer through `unlessGone`.
 */
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { RestClient } from '../../../core/http/rest-client.service';
import { unlessGone } from '../../../core/http/unless-gone';

@Injectable()
export class InstallationWendoService {
  private readonly rest = inject(RestClient);

  removeDevice(serialNumber: string): Observable<unknown> {
    return this.rest
      .delete('wendoHome', ['installation', 'devices', serialNumber], { dialog: [404] })
      .pipe(unlessGone());
  }
}
