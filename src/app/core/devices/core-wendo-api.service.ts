import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { RestClient } from '../http/rest-client.service';
import { DeviceState } from './device';

@Injectable({ providedIn: 'root' })
export class CoreWendoApiService {
  private readonly rest = inject(RestClient);

  /** The devices of a Lumo home that may need attention. */
  loadActionableDevices(): Observable<DeviceState[]> {
    return this.rest.get('wendoHome', ['actionableDevices']);
  }
}
