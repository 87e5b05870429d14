import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { RestClient } from '../../../core/http/rest-client.service';
import { WriteQueue } from '../../../core/queues/write-queue';

const PATH = ['settings', 'adaptiveHeating'];

@Injectable({ providedIn: 'root' })
export class AdaptiveHeatingApiService {
  private readonly rest = inject(RestClient);
  /** A page that is opened again waits for the change of the last visit, or it would show what that replaces. */
  private readonly queue = new WriteQueue();

  loadAdaptiveHeatingSettings(): Observable<{ adaptiveHeatingEnabled: boolean }> {
    return this.queue.readForPage(this.rest.get('wendoHome', PATH, { dialog: true }));
  }

  updateAdaptiveHeatingSettings(adaptiveHeatingEnabled: boolean): Observable<unknown> {
    return this.queue.replace(this.rest.patch('wendoHome', PATH, { adaptiveHeatingEnabled }, { dialog: true }));
  }
}
