import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { RestClient } from '../../../core/http/rest-client.service';
import { WriteQueue } from '../../../core/queues/write-queue';
import { HolidayModeRecord } from './holiday-mode';

const PATH = ['settings', 'holidayMode'];

@Injectable({ providedIn: 'root' })
export class HolidayModeApiService {
  private readonly rest = inject(RestClient);
  /** A page that is opened again waits for the change of the last visit, or it would show what that replaces. */
  private readonly queue = new WriteQueue();

  loadHolidayModeSettings(): Observable<HolidayModeRecord> {
    return this.queue.readForPage(this.rest.get('wendoHome', PATH, { dialog: true }));
  }

  updateHolidayModeSettings(record: HolidayModeRecord): Observable<unknown> {
    return this.queue.replace(this.rest.patch('wendoHome', PATH, record, { dialog: true }));
  }
}
