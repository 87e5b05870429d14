import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { RestClient } from '../../../core/http/rest-client.service';

const PATH = ['settings', 'adaptiveHeating'];

@Injectable({ providedIn: 'root' })
export class AdaptiveHeatingApiService {
  private readonly rest = inject(RestClient);

  loadAdaptiveHeatingSettings(): Observable<{ adaptiveHeatingEnabled: boolean }> {
    return this.rest.get('wendoHome', PATH, { dialog: true });
  }

  updateAdaptiveHeatingSettings(adaptiveHeatingEnabled: boolean): Observable<unknown> {
    return this.rest.patch('wendoHome', PATH, { adaptiveHeatingEnabled }, { dialog: true });
  }
}
