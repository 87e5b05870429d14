import { asJson, storedItem } from './stored-item';

/** What the user has chosen on this device, by composed keys. It outlives a sign-out. */
export const persistedStorage = storedItem('local', 'persistedStorage', asJson<Record<string, unknown>>());
