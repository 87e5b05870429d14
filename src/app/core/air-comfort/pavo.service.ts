/*
 * Fetches the air comfort messages for the current home once that home is known. The home gives
 * the position and the generation, the account gives the id, and the caller gives the language.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, filter, switchMap, take } from 'rxjs';
import { languageFromLocale } from '../../base/languages';
import { AccountService } from '../account/account.service';
import { HomeFacade } from '../home/home.facade';
import { RestClient } from '../http/rest-client.service';
import { AirComfortMessagesReply } from './air-comfort';

/** Writes an advice for each room, from the home's position and in the language of the page. */
@Injectable({ providedIn: 'root' })
export class PavoService {
  private readonly rest = inject(RestClient);
  private readonly account = inject(AccountService);
  private readonly homeFacade = inject(HomeFacade);

  /**
   * take(1) ties each call to one request, so a later change of home sends nothing by itself. The
   * home id is read when the home arrives, not on the call. Without a position the query carries
   * the text "null", and without a generation that parameter is left out.
   */
  loadAirComfort(locale: string): Observable<AirComfortMessagesReply> {
    return this.homeFacade.home$.pipe(
      filter((home) => !!home),
      take(1),
      switchMap(({ geolocation, generation }) =>
        this.rest.get<AirComfortMessagesReply>('pavo', ['v1', 'homes', this.account.homeId ?? 0, 'airComfort'], {
          query: {
            latitude: String(geolocation?.latitude ?? null),
            longitude: String(geolocation?.longitude ?? null),
            ...(generation && { generation }),
          },
          headers: { 'Accept-Language': languageFromLocale(locale) },
        }),
      ),
    );
  }
}
