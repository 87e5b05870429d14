import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable, catchError, filter, map, of, shareReplay, switchMap } from 'rxjs';
import { HomeFacade } from '../home/home.facade';
import { CoBrandingData, PartnerConfiguration, RepairServicesFile } from './partner';

const WITH_OWN_REPAIR_SERVICES = [
  'FIXORA',
  'VOLTAN_DE',
  'VOLTAN_UK',
  'KALDERO',
  'QUENTA_BOILERS',
  'CALDOSURE_UK',
  'FLAMARIA',
  'BRUVAN_UK',
];
const WITH_DEFAULT_REPAIR_SERVICES = ['VARENTA_NL', 'KIVO_360_DEMO'];
const WITH_CO_BRANDING = ['FLAMARIA', 'KALDERO', 'KORVINGER'];

/** The partners' data, which comes with the application itself. */
@Injectable({ providedIn: 'root' })
export class PartnersService {
  private readonly http = inject(HttpClient);

  /** By the home's `partner`. Fetched once; after a failure the next subscriber fetches again. */
  readonly partners$: Observable<Record<string, PartnerConfiguration | undefined>> = this.http
    .get<Record<string, PartnerConfiguration | undefined>>('assets/api/partners/configuration.json')
    .pipe(shareReplay({ bufferSize: 1, refCount: false }));

  /** The logo of the home's partner, if the partner wants it shown. */
  readonly coBrandingData$: Observable<CoBrandingData | null> = inject(HomeFacade).home$.pipe(
    filter((home) => !!home),
    switchMap(({ partner }) => (partner && WITH_CO_BRANDING.includes(partner) ? this.coBrandingOf(partner) : of(null))),
    shareReplay({ bufferSize: 1, refCount: true }),
  );

  /** Null for a partner without a repair service. */
  getBrsData(partner: string | null | undefined): Observable<RepairServicesFile | null> {
    const isOwn = !!partner && WITH_OWN_REPAIR_SERVICES.includes(partner);
    if (!isOwn && !this.isPartnerWithDefaultRepairServices(partner)) return of(null);
    return this.http.get<RepairServicesFile>(
      `assets/api/partners/repair_services_url${isOwn ? `_${partner}` : ''}.json`,
    );
  }

  isPartnerWithDefaultRepairServices(partner: string | null | undefined): boolean {
    return !!partner && WITH_DEFAULT_REPAIR_SERVICES.includes(partner);
  }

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

  private coBrandingOf(partner: string): Observable<CoBrandingData | null> {
    const imageUrl = `assets/images/tendra/co-branding/${partner}.svg`;
    return this.getPartner(partner).pipe(
      map(({ coBranding, shortName }) => (coBranding ? { partnerName: shortName, imageUrl } : null)),
    );
  }
}
