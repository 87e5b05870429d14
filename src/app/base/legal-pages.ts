/** The maker's pages that texts about the user's data point to. */
export const DATA_PROTECTION_POLICY = 'https://www.kivo.example/data-protection';

export const makerLegalPages = (language: string) => ({
  termsAndConditions: `https://www.kivo.example/${language}/terms-and-conditions`,
  privacyPolicy: `https://www.kivo.example/${language}/privacy-policy`,
});

export const KALDERO_LEGAL_PAGES = {
  termsAndConditions: 'https://www.kaldero.example/terms',
  privacyPolicy: 'https://www.kaldero.example/privacy',
};
