import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { RestClient } from '../../../core/http/rest-client.service';
import { HolidayModeRecord } from './holiday-mode';

const PATH = ['settings', 'holidayMode'];

@Injectable({ providedIn: 'root' })
export class HolidayModeApiService {
  private readonly rest = inject(RestClient);

  loadHolidayModeSettings(): Observable<HolidayModeRecord> {
    return this.rest.get('wendoHome', PATH, { dialog: true });
  }

  updateHolidayModeSettings(record: HolidayModeRecord): Observable<unknown> {
    return this.rest.patch('wendoHome', PATH, record, { dialog: true });
  }
}
