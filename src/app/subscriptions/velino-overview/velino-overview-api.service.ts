/*
 * Loads the overviews of both backends side by side and merges them into one.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, forkJoin, map } from 'rxjs';
import { ErrorModalService } from '../../core/http/error-modal.service';
import { RestClient } from '../../core/http/rest-client.service';
import { VelinoFeature, VelinoOverview, velinoFeatureOrder } from './velino-overview';

/** Each of two backends runs some of Velino's features. */
@Injectable({ providedIn: 'root' })
export class VelinoOverviewApiService {
  private readonly rest = inject(RestClient);
  private readonly errorModal = inject(ErrorModalService);

  loadVelinoOverview(): Observable<VelinoOverview> {
    // Emits once both requests have answered, so if one fails there is no partial overview. The
    // order here puts the features of wendoHome first among equal names.
    return forkJoin([
      this.rest.get<VelinoOverview>('wendoHome', ['aiOverview']),
      this.rest.get<VelinoOverview>('home', ['aiOverview']),
    ]).pipe(
      this.errorModal.httpErrorModal(),
      map(([operations, main]) => ({
        activeFeatures: this.sortFeatures([...operations.activeFeatures, ...main.activeFeatures]),
        inactiveFeatures: this.sortFeatures([...operations.inactiveFeatures, ...main.inactiveFeatures]),
        notifications: [...operations.notifications],
      })),
    );
  }

  /** Features without a tile are dropped. */
  sortFeatures(list: readonly VelinoFeature[]): VelinoFeature[] {
    // The known names set the order, and the filter keeps doubles in the order they came. With the
    // known names A, B the list B1, X, A, B2 becomes A, B1, B2.
    return velinoFeatureOrder.flatMap((known) => list.filter(({ name }) => name === known));
  }
}
