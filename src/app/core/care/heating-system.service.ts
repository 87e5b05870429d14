import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { RestClient } from '../http/rest-client.service';
import { BoilerInfo, HeatingSystemInfo } from './care';

/** What the main backend knows of the home's heating system. */
@Injectable({ providedIn: 'root' })
export class HeatingSystemService {
  private readonly rest = inject(RestClient);

  loadHeatingSystemInfo(): Observable<HeatingSystemInfo> {
    return this.rest
      .get<Partial<HeatingSystemInfo>>('home', ['heatingSystem'])
      .pipe(map((info) => ({ ...info, boiler: info.boiler ?? {} })));
  }

  updateBoilerInfo(info: BoilerInfo): Observable<unknown> {
    return this.rest.put('home', ['heatingSystem', 'boiler'], info, { dialog: true });
  }

  updateUnderfloorHeatingPresence(present: boolean): Observable<unknown> {
    return this.rest.put('home', ['heatingSystem', 'underfloorHeating'], { present }, { dialog: true });
  }

  submitFakeDoorFeedback(feedback: Record<string, unknown>): Observable<unknown> {
    const options = { dialog: true, creates: true };
    return this.rest.post('home', ['heatingSystem', 'fakeDoorFeedback'], feedback, options);
  }
}
