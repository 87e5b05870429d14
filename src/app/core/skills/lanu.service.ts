import { Injectable, inject } from '@angular/core';
import { Observable, filter, map, switchMap } from 'rxjs';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';
import { AccountService } from '../account/account.service';
import { HomeFacade } from '../home/home.facade';
import { RestClient } from '../http/rest-client.service';
import { AssistPaywallOffers, PromotionsRecord, SkillsMap, StorefrontBody } from './skills';
import { storePackageName } from './store-products';

/** The backend of skills, promotions and subscription offers. */
@Injectable({ providedIn: 'root' })
export class LanuService {
  private readonly rest = inject(RestClient);
  private readonly account = inject(AccountService);
  private readonly homeFacade = inject(HomeFacade);
  private readonly hostApp = inject(AppVersionOsAndBundleService);

  getSkills(): Observable<SkillsMap> {
    return this.rest.get('lanu', this.path('skills'));
  }

  /** With store data, the promotions are loaded again after every change of the home. */
  getPromotions(storeJson?: unknown): Observable<PromotionsRecord> {
    const path = this.path('promotions');
    if (!storeJson) return this.rest.post('lanu', path, null);
    return this.buildStorefrontBody(storeJson).pipe(
      switchMap((body) => this.rest.post<PromotionsRecord>('lanu', path, body)),
    );
  }

  /** Asks again after every change of the home. */
  getAssistPaywallOffers(storeJson: unknown): Observable<AssistPaywallOffers> {
    return this.buildStorefrontBody(storeJson).pipe(
      switchMap((body) => this.rest.post<AssistPaywallOffers>('lanu', this.path('subscriptions', 'offers'), body)),
    );
  }

  dismissNotification(id: string): Observable<unknown> {
    return this.rest.delete('lanu', this.path('promotions', 'notifications', id), { dialog: true });
  }

  buildStorefrontBody(storeJson: unknown): Observable<StorefrontBody> {
    return this.homeFacade.home$.pipe(
      filter((home) => !!home),
      map(({ partner }) => ({
        packageName: storePackageName(this.hostApp.appBundle),
        platform: this.hostApp.os === 'ANDROID' ? 'google' : 'apple',
        product: 'SORVO',
        storeJson,
        ...(partner && { partner }),
      })),
    );
  }

  private path(...parts: string[]): (string | number)[] {
    return ['homes', this.account.homeId ?? 0, ...parts];
  }
}
