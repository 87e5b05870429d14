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
