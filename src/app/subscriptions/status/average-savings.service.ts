/*
 * Fetches the average savings of the current home and unwraps the number from the answer.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { AccountService } from '../../core/account/account.service';
import { RestClient } from '../../core/http/rest-client.service';

@Injectable()
export class AverageSavingsService {
  private readonly rest = inject(RestClient);
  private readonly account = inject(AccountService);

  /** In percent. */
  getAvgSavings(): Observable<number> {
    // The home's id is read when the method is called, not on subscribing, so another home needs a
    // new call.
    return this.rest
      .get<{ averageSavingsPercentage: number }>('quib', [this.account.homeId ?? 0, 'savings'])
      .pipe(map(({ averageSavingsPercentage }) => averageSavingsPercentage));
  }
}
