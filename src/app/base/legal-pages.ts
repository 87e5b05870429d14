/** The maker's pages that texts about the user's data point to. */
export const DATA_PROTECTION_POLICY = 'https://www.kivo.example/data-protection';
