/** The installation instructions of the heat-pump optimiser leave the time of their end in this item of the home. */
export const INSTALLATION_DATE_KEY = 'vlmInstallationDate';
