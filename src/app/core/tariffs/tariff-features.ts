/** What the signed-in account may see of the electricity tariff. A missing field reads as not set. */
export interface TariffFeatures {
  isAccountOwner: boolean;
  isAccountLinkedToHome: boolean;
  canAccessEnergyReadings: boolean;
  canAccessEnergyPrices: boolean;
  canAccessPushNotificationSettings: boolean;
}
