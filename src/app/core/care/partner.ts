/** What the application knows of a firm through which homes are sold. */
export interface PartnerConfiguration {
  shortName: string;
  /** The name and address for contracts. */
  fullName: string;
  address: string;
  coBranding: boolean;
  privacyPolicyURL: string;
  allowSkillBasedAppUpgrade: boolean;
  customerManagedSorvo: boolean;
}

export interface CoBrandingData {
  partnerName: string;
  imageUrl: string;
}

type ByLanguage = Record<string, string | undefined>;

export interface CountryRepairServices {
  descriptions: ByLanguage;
  services?: { name: string; url: ByLanguage }[];
  /** The first language stands in for all that are missing. */
  supportedLanguages: string[];
}

/** By the three letters of the country. */
export type RepairServicesFile = Record<string, CountryRepairServices | undefined>;
