import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable, catchError, map, of, shareReplay } from 'rxjs';
import { PartnerConfiguration } from './partner';

/** The partners' data, which comes with the application itself. */
@Injectable({ providedIn: 'root' })
export class PartnersService {
  private readonly http = inject(HttpClient);

  /** By the home's `partner`. Fetched once; after a failure the next subscriber fetches again. */
  readonly partners$: Observable<Record<string, PartnerConfiguration | undefined>> = this.http
    .get<Record<string, PartnerConfiguration | undefined>>('assets/api/partners/configuration.json')
    .pipe(shareReplay({ bufferSize: 1, refCount: false }));

  /** A partner that the data lacks, or data that cannot be fetched, gives the default record. */
  getPartner(partner: string): Observable<PartnerConfiguration> {
    return this.partners$.pipe(
      catchError(() => of<Record<string, PartnerConfiguration | undefined>>({})),
      map((partners) => partners[partner] ?? this.defaultConfigurationForMissingPartner(partner)),
    );
  }

  defaultConfigurationForMissingPartner(partner: string): PartnerConfiguration {
    return {
      shortName: `${partner} NAME`,
      fullName: `${partner} FULLNAME`,
      address: `${partner} ADDRESS`,
      coBranding: false,
      privacyPolicyURL: '',
      allowSkillBasedAppUpgrade: false,
      customerManagedSorvo: false,
    };
  }
}
