import { Injectable, inject } from '@angular/core';
import { STORE_LISTINGS } from '../../base/store-listings';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';
import { QueryParamService } from '../../host/navigation/query-param.service';

export { STORE_LISTINGS };

const KALDERO_LISTINGS = {
  IOS: 'https://apps.apple.com/app/kaldero/id1000000002',
  ANDROID: 'https://play.google.com/store/apps/details?id=example.kaldero',
};

/** Where the phone app around us is updated. Other systems have no listing. */
@Injectable({ providedIn: 'root' })
export class StoreListing {
  private readonly host = inject(AppVersionOsAndBundleService);
  private readonly query = inject(QueryParamService);

  get address(): string | undefined {
    const listings = this.query.get('bundle') === 'KALDERO' ? KALDERO_LISTINGS : STORE_LISTINGS;
    return listings[this.host.os as keyof typeof listings];
  }
}
