import { Injectable, inject } from '@angular/core';
import { Observable, catchError, of } from 'rxjs';
import { AccountService } from '../account/account.service';
import { RestClient } from '../http/rest-client.service';

export enum ReminderFrequency {
  Weekly = 'WEEKLY',
  Monthly = 'MONTHLY',
  Quarterly = 'QUARTERLY',
  Yearly = 'YEARLY',
}

/** Fields that are not named here go back as they came. */
export interface ReminderSettings {
  sendInAppNotification?: boolean;
  frequency?: ReminderFrequency;
  [field: string]: unknown;
}

/** The client of the energy-insights backend. */
@Injectable({ providedIn: 'root' })
export class ValtryDataApiService {
  private readonly rest = inject(RestClient);
  private readonly account = inject(AccountService);

  /** Null when the home has no reminder, and after any failure. */
  getReminder(): Observable<ReminderSettings | null> {
    return this.rest
      .get<ReminderSettings>('energyInsights', this.ofHome('reminder'), { dialog: [404] })
      .pipe(catchError(() => of(null)));
  }

  setReminder(settings: ReminderSettings): Observable<unknown> {
    return this.rest.put('energyInsights', this.ofHome('reminder'), settings, { dialog: [404] });
  }

  private ofHome(path: string): (string | number)[] {
    return ['homes', this.account.homeId ?? 0, path];
  }
}
