import { Injectable, inject } from '@angular/core';
import { BehaviorSubject, Observable, map, race, take } from 'rxjs';
import { pageGoes$ } from '../../base/page-hide';
import { whileBusy } from '../../base/streams';
import { Home, HomeDetails } from '../../core/home/home';
import { HomeService } from '../../core/home/home.service';
import { ErrorModalService } from '../../core/http/error-modal.service';

export const detailsOf = ({ id, name, geolocation, address, contactDetails }: Home): HomeDetails => ({
  id,
  name,
  geolocation: geolocation && { ...geolocation },
  address: { ...address },
  contactDetails: { ...contactDetails },
});

/** Reads the home's details right before they are saved, because they go back whole. */
@Injectable({ providedIn: 'root' })
export class HomeDetailsReader {
  private readonly home = inject(HomeService);
  private readonly errorModal = inject(ErrorModalService);

  /** All pages share this flag: the next page must not read before the save of the last one has arrived. */
  readonly isReading$ = new BehaviorSubject(false);

  /** A page that is going cannot wait, and saves what is known. */
  readAgain(known: HomeDetails): Observable<HomeDetails> {
    const stored$ = this.home
      .loadHomeDetails(known.id)
      .pipe(map(detailsOf), this.errorModal.httpErrorModal(), whileBusy(this.isReading$));
    return race(stored$, pageGoes$.pipe(map(() => known))).pipe(take(1));
  }
}
