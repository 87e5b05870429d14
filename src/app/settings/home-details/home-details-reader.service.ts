import { Injectable, inject } from '@angular/core';
import { BehaviorSubject, Observable, map } from 'rxjs';
import { readAgain } from '../../base/page-hide';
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

  readAgain(known: HomeDetails): Observable<HomeDetails> {
    const stored$ = this.home
      .loadHomeDetails(known.id)
      .pipe(map(detailsOf), this.errorModal.httpErrorModal(), whileBusy(this.isReading$));
    return readAgain(stored$, known);
  }
}
